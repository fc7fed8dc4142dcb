#include "screens/results/MatchFighter.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/round/GameBegin.h"
#include "screens/showcase/PlayerSpine.h"

namespace {

const Registered<MatchFighter> registered("MatchFighter");

const GamingPlayerManager::Look& lookOf(size_t fighter) {
    return GameBegin::GetInstance()->object().get<GamingPlayerManager>()->looks.at(fighter);
}

}  // namespace

void MatchFighter::enabled() {
    PlayerSpine& doll = *object().get<PlayerSpine>();
    if (GameBegin::GetInstance()) dress(doll, static_cast<size_t>(_fighter));
    doll.PlayAnimation(_move, _loops);
}

void MatchFighter::dress(PlayerSpine& doll, size_t fighter) {
    const GamingPlayerManager::Look& look = lookOf(fighter);
    doll.SetClothSkinData(look.suit.dressIndex);
    doll.SetWeaponSkinData(look.weapon);
    doll.UpdatePlayerSkin();
    doll.UpdateDefaultColor(look.color);
}

Color MatchFighter::colorOf(size_t fighter) {
    return lookOf(fighter).color;
}
