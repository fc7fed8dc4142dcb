#include "screens/results/MatchFighter.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/round/GameBegin.h"
#include "screens/showcase/PlayerSpine.h"

namespace {
const Registered<MatchFighter> registered("MatchFighter");
}

void MatchFighter::enabled() {
    if (GameBegin::GetInstance()) dress(*object().get<PlayerSpine>(), static_cast<size_t>(_fighter));
}

Color MatchFighter::dress(PlayerSpine& doll, size_t fighter) {
    const auto& looks = GameBegin::GetInstance()->object().get<GamingPlayerManager>()->looks;
    const GamingPlayerManager::Look& look = looks.at(fighter);
    doll.SetClothSkinData(look.suit.dressIndex);
    doll.SetWeaponSkinData(look.weapon);
    doll.UpdatePlayerSkin();
    doll.UpdateDefaultColor(look.color);
    return look.color;
}
