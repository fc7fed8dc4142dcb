#include "weapons/transforming/TripleSword.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
class TripleSwordTrigger : public EnemySensor {};
const Registered<TripleSwordTrigger> registeredTrigger("TripleSwordTrigger");
const Registered<TripleSword> registered("TripleSword");
const OnlineWeapon<TripleSword> online("NetworkTripleSword", {{"SetSkillActive", "RpcSetState"},
                                                              {"SetReadyEffectActive", "RpcSkillReady"},
                                                              {"SetSkillCD", "RpcSetSkillActiveAndCD"}});
constexpr Vec2 belowHips{0, -0.5f};
}  // namespace

void TripleSword::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_numberOfUse", _numberOfUse)("_swordTime", _swordTime)("_speed", _speed);
    f("_backSword", _backSword)("_thirdSword", _thirdSword);
    f("_triggerCollider", _triggerCollider)("_swordCollider", _swordCollider)("_killsAudio", _killsAudio);
    f.operation("SetDashActive", &TripleSword::SetDashActive).operation("Strike", &TripleSword::Strike);
}

void TripleSword::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_backSword, "chest/cloak");
    wear(*_thirdSword, "head/face");
    wear(*_skillEffect, "chest");
    wear(_triggerCollider->object(), "hips");
    putInScene(*_swordCollider);
    _triggerCollider->met.add(this, [this](PlayerRoot& enemy) { SetEnemy(enemy); });
}

void TripleSword::SetEnemy(const PlayerRoot& enemy) {
    if (!decides() || !_dash.isOn() || std::exchange(_struck, &enemy) == &enemy) return;
    announce(&TripleSword::Strike, enemy.corpsDeAutreStick->position() + belowHips);
}

void TripleSword::OnUsedAgain() {
    if (_curSkillTime > 0) return;
    _curSkillTime = _swordTime;
    _struck = nullptr;
    _moveDir = _fireDir.normalized();
    _dash.begin(*_playerRoot, Dash::Pose::headFirst);
    announce(&TripleSword::SetDashActive, true);
}

void TripleSword::OnSkillStep() {
    if (_curSkillTime <= 0) return;
    _curSkillTime -= Clock::step;
    if (_dash.fly(dashInside(*_playerRoot, _moveDir * _speed)) && _curSkillTime > 0) return;
    EndDash();
    if (++_curUseNum == _numberOfUse) _curTime = 0;
}

void TripleSword::OnSkillTimeOver() {
    if (_curSkillTime > 0) EndDash();
    for (Body* body : _playerRoot->object().allBelow<Body>()) body->setVelocity({});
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
    if (!active) _swordCollider->hide();
}

void TripleSword::SetDashActive(bool active) {
    _triggerCollider->object().show(active);
    if (active) PlayAnyOf(_killsAudio);
}

void TripleSword::Strike(Vec2 place) {
    showAnew(*_swordCollider, place);
}

}  // namespace Game
