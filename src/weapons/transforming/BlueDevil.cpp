#include "weapons/transforming/BlueDevil.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<BlueDevil> registered("BlueDevil");
const Registered<BlueDevilTrigger> registeredTrigger("BlueDevilTrigger");
const OnlineWeapon<BlueDevil> online("Game.NetworkBlueDevil", {{"SetSkillActive", "RPCSetTriggerState"},
                                                               {"SetReadyEffectActive", "RpcSkillReady"},
                                                               {"Strike", "RpcUseSkill"}});
}  // namespace

void BlueDevil::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_skillTime", _skillTime)("_touchTime", _touchTime);
    f("_triggerCollider", _triggerCollider)("_objSkill", _objSkill)("_blueDevilClip", _blueDevilClip);
    f.operation("Strike", &BlueDevil::Strike);
}

void BlueDevil::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_triggerCollider, "hips");
    putInScene(*_objSkill);
}

void BlueDevil::OnSkillStart() {
    _isFly = true;
    _targetEnemy = nullptr;
    _moveDir = _fireDir.normalized();
    _dash.begin(*_playerRoot, Dash::Pose::headFirst);
}

void BlueDevil::OnSkillStep() {
    const bool getsOn = _dash.fly(_isFly ? _moveDir * _speed : Vec2());
    if (_isFly && !getsOn) _curTime = 0;
}

void BlueDevil::SetEnemy(PlayerRoot& enemy) {
    if (!_isFly || _targetEnemy || !decides()) return;
    _targetEnemy = &enemy;
    enemy.abnormalState->EnterAbnormalState(AbnormalType::Palsy, _touchTime + _skillTime);
    _curTime = std::min(_curTime, _touchTime);
}

void BlueDevil::OnSkillTimeOver() {
    if (std::exchange(_isFly, false) && _targetEnemy) {
        _curTime = _skillTime;
        return announce(&BlueDevil::Strike, _targetEnemy->tranBodyUpper->position2());
    }
    _dash.end();
    EndSkill();
}

void BlueDevil::GameEndResetWeapon() {
    if (!_isUsingSkill) return;
    _targetEnemy = nullptr;
    OnSkillTimeOver();
}

void BlueDevil::undoSkill() {
    _dash.end();
    _isFly = false;
}

void BlueDevilTrigger::triggerEnter(Collider& other) {
    PlayerRoot* fighter = fighterOf(other.object());
    if (fighter && CollisionWeapon::zoneDamage(other.object(), 1) > 0) _parent->SetEnemy(*fighter);
}

// ---- seen by everybody

void BlueDevil::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _triggerCollider->show(active);
    if (!active) _objSkill->hide();
}

void BlueDevil::Strike(Vec2 place) {
    _triggerCollider->hide();
    _objSkill->setPosition(place);
    _objSkill->show();
    PlaySound(_blueDevilClip);
}

}  // namespace Game
