#include "screens/results/MatchFighter.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "screens/showcase/PlayerSpine.h"

namespace {

const Registered<MatchFighter> registered("MatchFighter");

// Outside of a match, as the first fighter of the one that the blackboard tells of.
GamingPlayerManager::Look lookOf(size_t fighter) {
    if (const GameBegin* scene = GameBegin::GetInstance())
        return scene->object().get<GamingPlayerManager>()->looks.at(fighter);
    const GameManager& match = *GameManager::Instance();
    return {match.player1Suit, match.player1Suit.getSkinColor(), match.weaponB};
}

}  // namespace

void MatchFighter::enabled() {
    PlayerSpine& doll = *object().get<PlayerSpine>();
    if (GameManager::Instance()) dress(doll, static_cast<size_t>(_fighter));
    doll.PlayAnimation(_move, _loops);
}

void MatchFighter::dress(PlayerSpine& doll, size_t fighter) {
    const GamingPlayerManager::Look look = lookOf(fighter);
    doll.SetClothSkinData(look.suit.dressIndex);
    doll.SetWeaponSkinData(look.weapon);
    doll.UpdatePlayerSkin();
    doll.UpdateDefaultColor(look.color);
}

Color MatchFighter::colorOf(size_t fighter) {
    return lookOf(fighter).color;
}
