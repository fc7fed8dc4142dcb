#include "weapons/effect/DragonShield.h"

#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<DragonShield> registered("DragonShield");
const OnlineWeapon<DragonShield> online("NetworkDragonShield",
                                        {{"SetSkillActive", "RPCSkillActive"},
                                         {"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
}  // namespace

void DragonShield::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_selfShield", _selfShield)("_selfCollider2D", _selfCollider2D);
}

void DragonShield::OnSkillStart() {
    SummoningWeapon::OnSkillStart();
    _playerRoot->abnormalState->EnterAbnormalState(AbnormalType::Nihility, _stateTime);
}

void DragonShield::OnSkillTimeOver() {
    undoSkill();
    SummoningWeapon::OnSkillTimeOver();
}

void DragonShield::undoSkill() {
    if (_isUsingSkill) _playerRoot->abnormalState->ExitAbnormalState(AbnormalType::Nihility);
}

// Nobody may be missing in the next round.
void DragonShield::GameEndResetWeapon() {
    if (decides() && _isUsingSkill) OnSkillTimeOver();
}

void DragonShield::SetSkillActive(bool active) {
    SummoningWeapon::SetSkillActive(active);
    _selfShield->setEnabled(!active);
    _selfCollider2D->setEnabled(!active);
}

}  // namespace Game
