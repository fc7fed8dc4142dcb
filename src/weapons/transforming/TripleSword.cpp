#include "weapons/transforming/TripleSword.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<TripleSword> registered("TripleSword");
const OnlineWeapon<TripleSword> online("NetworkTripleSword", {{"SetSkillActive", "RpcSetState"},
                                                              {"SetReadyEffectActive", "RpcSkillReady"},
                                                              {"SetSkillCD", "RpcSetSkillActiveAndCD"}});
}  // namespace

void TripleSword::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_numberOfUse", _numberOfUse)("_swordTime", _swordTime)("_speed", _speed);
    f("_backSword", _backSword)("_thirdSword", _thirdSword);
    f("_dashEffect", _dashEffect)("_dashClip", _dashClip);
    f.operation("SetDashActive", &TripleSword::SetDashActive);
}

void TripleSword::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_backSword, "chest/cloak");
    wear(*_thirdSword, "head/face");
    wear(*_dashEffect, "hips");
}

void TripleSword::OnUsedAgain() {
    if (_curSkillTime > 0) return;
    _curSkillTime = _swordTime;
    _moveDir = _fireDir.normalized();
    _dash.begin(*_playerRoot, Dash::Pose::headFirst);
    announce(&TripleSword::SetDashActive, true);
}

void TripleSword::OnSkillStep() {
    if (_curSkillTime <= 0) return;
    _curSkillTime -= Clock::step;
    if (_dash.fly(_moveDir * _speed) && _curSkillTime > 0) return;
    EndDash();
    if (++_curUseNum == _numberOfUse) _curTime = 0;
}

void TripleSword::OnSkillTimeOver() {
    if (_curSkillTime > 0) EndDash();
    EndSkill();
}

void TripleSword::EndDash() {
    _curSkillTime = 0;
    _dash.end();
    announce(&TripleSword::SetDashActive, false);
}

void TripleSword::GameEndResetWeapon() {
    if (_isUsingSkill) OnSkillTimeOver();
}

void TripleSword::undoSkill() {
    _dash.end();
    _curSkillTime = 0;
    SetDashActive(false);
}

// ---- seen by everybody

void TripleSword::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _thirdSword->show(active);
    _backSword->show(!active);
}

void TripleSword::SetDashActive(bool active) {
    _dashEffect->show(active);
    if (active) PlaySound(_dashClip);
}

}  // namespace Game
