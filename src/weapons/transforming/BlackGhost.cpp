#include "weapons/transforming/BlackGhost.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<BlackGhost> registered("BlackGhost");
const OnlineWeapon<BlackGhost> online("Game.NetworkBlackGhost", {{"SetSkillActive", "RpcUseSkill"},
                                                                 {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void BlackGhost::describe(Fields& f) {
    BaseBallBat::describe(f);
    f("_objOtherSword", _objOtherSword);
}

void BlackGhost::OnInit(GamingPlayerManager* manager, int playerIndex) {
    BaseBallBat::OnInit(manager, playerIndex);
    wear(*_objOtherSword, "chest/cloak");
}

void BlackGhost::SetSkillActive(bool active) {
    BaseBallBat::SetSkillActive(active);
    _objOtherSword->show(!active);
}

void BlackGhost::GameEndResetWeapon() {
    if (_isUsingSkill) EndSkill();
}

}  // namespace Game
