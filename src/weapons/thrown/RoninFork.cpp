#include "weapons/thrown/RoninFork.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/Haul.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<RoninFork> registered("RoninFork");
const OnlineWeapon<RoninFork> online("NetworkRoninFork", {{"SetReadyEffectActive", "SetEffectActive"}});
constexpr float caughtWithin = 0.5f;  // units
constexpr float halt = 1000;          // units a second each second
}  // namespace

void RoninFork::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_retrunspeed", _retrunspeed)("_flyTime", _flyTime)("_backTime", _backTime);
    f("_bodySpeed", _bodySpeed)("_bodyForce", _bodyForce)("_throwDamage", _throwDamage)("_normalDamage",
                                                                                        _normalDamage);
    f("_otherForkCol", _otherForkCol)("_pullEffect", _pullEffect)("_pullClip", _pullClip)("_catchClip",
                                                                                          _catchClip);
    f.operation("FlytoTrans", &RoninFork::FlytoTrans).operation("RebackFork", &RoninFork::RebackFork);
}

void RoninFork::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    TimedSkill::OnInit(manager, playerIndex);
}

void RoninFork::OnSkillStart() {
    _flown = 0;
}

void RoninFork::collisionEnter(const Collision& c) {
    if (decides() && _isUsingSkill && !_isBacking && c.otherObject().layer() == the<Layers>().number("map"))
        _rigidbody->setConstraints(Freeze::all);
}

void RoninFork::OnSkillStep() {
    _flown += Clock::step;
    if (_flown < _flyTime) return;
    if (!_isPulling) announce(&RoninFork::FlytoTrans, true);
    if (_flown > _backTime && !_isBacking) announce(&RoninFork::RebackFork);

    const Vec2 hand = _playerRoot->tranHandLeft->position2();
    if (!_isBacking)
        return haul(*_playerRoot, (object().position2() - hand).normalized() * _bodySpeed, _bodyForce);
    if (!flyTo(*_rigidbody, hand, _retrunspeed, caughtWithin)) return;
    haul(*_playerRoot, {}, halt);
    EndSkill();
}

void RoninFork::FlytoTrans(bool flies) {
    if (flies && !_isPulling) PlaySound(_pullClip);
    _isPulling = flies;
    _otherForkCol->DAMAGE = flies ? _throwDamage : _normalDamage;
    _pullEffect->show(flies);
}

// Through everybody: nothing can hold it up.
void RoninFork::RebackFork() {
    _isBacking = true;
    _rigidbody->setConstraints(Freeze::none);
    object().get<Collider>()->setTrigger(true);
}

void RoninFork::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active && _isBacking) {
        PlaySound(_catchClip);
        object().get<SolidWhenFree>()->pass();
    }
    _isBacking = false;
    FlytoTrans(false);
    object().get<Collider>()->setTrigger(false);
    _rigidbody->setConstraints(active ? Freeze::rotation : Freeze::none);
    _rigidbody->setGravityScale(active ? 0 : _gravityScale);
    _joint->setEnabled(!active);
    if (!active) return;
    object().pointRight(_fireDir);
    _rigidbody->setVelocity(_fireDir.normalized() * _speed);
}

}  // namespace Game
