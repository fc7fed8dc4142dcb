#include "weapons/transforming/BlueDevil.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/FighterFace.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
class BlueDevilTrigger : public EnemySensor {};
const Registered<BlueDevil> registered("BlueDevil");
const Registered<BlueDevilTrigger> registeredTrigger("BlueDevilTrigger");
const OnlineWeapon<BlueDevil> online("Game.NetworkBlueDevil", {{"SetSkillActive", "RPCSetTriggerState"},
                                                               {"SetReadyEffectActive", "RpcSkillReady"},
                                                               {"Strike", "RpcUseSkill"}});
constexpr int manyChances = 1 << 20;
constexpr float farAhead = 1.3f;    // units, from his chest to where he holds it
constexpr float reaching = 20;      // the part of the way there that his hand makes in a second
constexpr float quickestTurn = 20;  // degrees a step
}  // namespace

void BlueDevil::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_skillTime", _skillTime)("_areaOnline", _areaOnline);
    f("_triggerCollider", _triggerCollider)("_objSkill", _objSkill)("_blueDevilClip", _blueDevilClip);
    f.operation("Strike", &BlueDevil::Strike).operation("Tickle", &BlueDevil::Tickle);
}

void BlueDevil::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(_triggerCollider->object(), "hips");
    _triggerCollider->met.add(this, [this](PlayerRoot& enemy) { SetEnemy(enemy); });
    putInScene(_objSkill->object());
    _objSkill->fill();
    if (link()) _objSkill->setArea(_areaOnline);
}

void BlueDevil::OnSkillStart() {
    _moveDir = _fireDir.normalized();
    _dash.begin(*_playerRoot, Dash::Pose::headFirst);
}

void BlueDevil::OnSkillStep() {
    if (!_dash.isOn()) return;
    _dash.fly(dashInside(*_playerRoot, _moveDir * _speed));
    holdAhead();
}

void BlueDevil::holdAhead() {
    const Vec2 ahead = beforeWalls(_playerRoot->tranBodyUpper->position2() + _moveDir * farAhead);
    const Vec2 reach = (ahead - _rigidbody->position()) * (reaching * _rigidbody->mass());
    _rigidbody->addImpulse(reach);
    throwFighter(object(), -reach / massOf(*_playerRoot));  // or it would make him faster
    _rigidbody->turnTowards(_moveDir.degrees(), quickestTurn);
}

void BlueDevil::SetEnemy(PlayerRoot& enemy) {
    if (!decides() || !_dash.isOn()) return;
    if (_targetEnemy != &enemy) announce(&BlueDevil::Tickle, enemy.playerIndex, _curTime + _skillTime);
    _targetEnemy = &enemy;
    enemy.abnormalState->EnterAbnormalState(AbnormalType::Palsy, _stateCD);
}

void BlueDevil::OnSkillTimeOver() {
    if (!_dash.isOn()) {
        letGo();
        return EndSkill();
    }
    _dash.end();
    root(true);
    _curTime = _skillTime;
    const PlayerRoot& target = _targetEnemy ? *_targetEnemy : *_playerRoot;
    announce(&BlueDevil::Strike, target.tranBodyUpper->position2(), the<Random>().range(0, manyChances));
}

void BlueDevil::letGo() {
    if (!_isUsingSkill) return;
    _dash.end();
    root(false);
    if (_targetEnemy) _targetEnemy->abnormalState->ExitAbnormalState(AbnormalType::Palsy);
    _targetEnemy = nullptr;
}

void BlueDevil::GameEndResetWeapon() {
    letGo();
    if (_isUsingSkill) EndSkill();
}

void BlueDevil::undoSkill() {
    letGo();
    _objSkill->object().hide();
}

// ---- seen by everybody

void BlueDevil::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _triggerCollider->object().show(active);
    if (!active) _readyEffect->hide();
}

// The sign stays through the flight.
void BlueDevil::SetReadyEffectActive(bool active) {
    if (active) _readyEffect->show();
}

void BlueDevil::Tickle(int fighter, float seconds) {
    const PlayerRoot* met = fighterAt(fighter);
    if (FighterFace* face = met ? met->object().getBelow<FighterFace>() : nullptr) face->laugh(seconds);
}

void BlueDevil::Strike(Vec2 place, int chance) {
    _triggerCollider->object().hide();
    _readyEffect->hide();
    _objSkill->seed(chance);
    showAnew(_objSkill->object(), place);
    PlaySound(_blueDevilClip);
}

}  // namespace Game
