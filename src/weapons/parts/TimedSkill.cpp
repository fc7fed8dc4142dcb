#include "weapons/parts/TimedSkill.h"

namespace Game {

void TimedSkill::describe(Fields& f) {
    NewWeaponBase::describe(f);
    f("_stateTime", _stateTime)("_waitTime", _waitTime)("_stateCD", _stateCD)("_length", _length);
    f("_readyEffect", _readyEffect)("_skillEffect", _skillEffect)("_skillClip", _skillClip);
    f.operation("SetSkillActive", &TimedSkill::SetSkillActive);
    f.operation("SetReadyEffectActive", &TimedSkill::SetReadyEffectActive);
}

void TimedSkill::OnInit(GamingPlayerManager* manager, int playerIndex) {
    NewWeaponBase::OnInit(manager, playerIndex);
    startRound();
}

void TimedSkill::ResetWeapon() {
    NewWeaponBase::ResetWeapon();
    startRound();
}

void TimedSkill::startRound() {
    SetSkillActive(false);
    SetReadyEffectActive(false);
    _isStateCooling = true;
    _curTime = gameStartCDTime;
}

void TimedSkill::step() {
    if (!decides() || !_dirPlayer) return;
    UpdateDirection();
    if (IsSkillReady()) UseSkill(false);
    UpdateSkill();
}

void TimedSkill::TakeSkill() {
    if (_isSkillReady) UseSkill(true);
}

// Who asks too early has to push the stick again.
void TimedSkill::UseSkill(bool byButton) {
    _isSkillReady = false;
    if (_isUsingSkill) return OnUsedAgain();
    if (_isStateCooling) return;
    _isStateCooling = true;
    _isUsingSkill = _stateCD <= 0;
    _curTime = _isUsingSkill ? _stateTime : _stateCD;
    announce(&TimedSkill::SetReadyEffectActive, false);
    announce(&TimedSkill::SetSkillActive, true);
    OnSkillStart();
    if (!byButton) return;
    if (_isUsingSkill) announce(&TimedSkill::SetSkillInActiveState);
    else announce(&TimedSkill::SetSkillCD, _curTime);
}

void TimedSkill::UpdateSkill() {
    if (!_isStateCooling) return;
    _curTime -= Clock::step;
    if (_isUsingSkill) return _curTime < 0 ? OnSkillTimeOver() : OnSkillStep();
    if (_curTime >= 0) return;
    _isStateCooling = false;
    OnSkillReady();
}

void TimedSkill::EndSkill() {
    _isUsingSkill = false;
    _curTime = _waitTime;
    announce(&TimedSkill::SetSkillActive, false);
    announce(&TimedSkill::SetSkillCD, _waitTime);
}

void TimedSkill::SetSkillActive(bool active) {
    if (_skillEffect) _skillEffect->show(active);
    if (active) PlaySound(_skillClip);
}

void TimedSkill::SetReadyEffectActive(bool active) {
    if (_readyEffect) _readyEffect->show(active);
}

}  // namespace Game
