#include "weapons/thrown/Trident.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace Game {

namespace {
const Registered<Trident> registered("Trident");
const OnlineWeapon<Trident> online("NetworkTrident", {{"SetSkillActive", "SetJointActive"},
                                                      {"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
constexpr float untilHeFlies = 0.16f;  // seconds
constexpr float stopped = 0.25f;       // of its speed
}  // namespace

void Trident::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_flytime", _flytime)("_mapwaittime", _mapwaittime)("_enemywait", _enemywait);
    f("_forkDamage", _forkDamage)("_enemyDamage", _enemyDamage)("_enemyForce", _enemyForce)("_enemyJoint",
                                                                                            _enemyJoint);
    f("_mapEffect", _mapEffect)("_tip", _tip)("_pinClip", _pinClip)("_mapClip", _mapClip);
    f.operation("ShowMapEffect", &Trident::ShowMapEffect).operation("PlayPin", &Trident::PlayPin);
}

void Trident::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(*_mapEffect);
}

void Trident::OnSkillStart() {
    _curEnemy = nullptr;
    _curSpeed = _speed;
    _throwDirection = _fireDir.normalized();
}

// Whoever hangs on it reaches a wall before the point does, and is stopped there.
void Trident::OnSkillStep() {
    const bool isStopped = _rigidbody->velocity().length() < _curSpeed * stopped;
    if (_curEnemy && isStopped && _curTime < _flytime - untilHeFlies) StrikeMap();
    _rigidbody->setVelocity(_throwDirection * _curSpeed);
    if (_curEnemy) haul(*_curEnemy, _throwDirection * _curSpeed, _enemyForce);
}

void Trident::triggerEnter(Collider& other) {
    if (!decides() || !_isUsingSkill) return;
    const Object& touched = other.object();
    PlayerRoot* fighter = fighterOf(touched);
    if (fighter && CollisionWeapon::zoneDamage(touched, 1) > 0) {
        if (!_curEnemy) Pin(*fighter, other);
    } else if (_curSpeed > 0 && touched.layer() == the<Layers>().number("map")) {  // a corner is two walls
        StrikeMap();
    }
}

void Trident::Pin(PlayerRoot& fighter, Collider& part) {
    _curEnemy = &fighter;
    _pinned = &part.object();
    _curTime = _flytime;
    _enemyJoint->setConnectedBody(part.body());
    _enemyJoint->setEnabled(true);
    hurtFighter(part.object(), _forkDamage);
    announce(&Trident::PlayPin);
}

void Trident::StrikeMap() {
    if (_curEnemy) hurtFighter(*_pinned, _enemyDamage);
    _curTime = _curEnemy ? _enemywait : _mapwaittime;
    _curSpeed = 0;
    announce(&Trident::ShowMapEffect, _tip->position2());
}

void Trident::ShowMapEffect(Vec2 at) {
    showAnew(*_mapEffect, at);
    PlaySound(_mapClip);
}

void Trident::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    object().get<Collider>()->setTrigger(active);
    _rigidbody->setConstraints(active ? Freeze::rotation : Freeze::none);
    _rigidbody->setGravityScale(active ? 0 : _gravityScale);
    _joint->setEnabled(!active);
    if (_rightJoint) _rightJoint->setEnabled(!active);
    if (active) return object().pointRight(_fireDir);
    object().get<SolidWhenFree>()->pass();
    _enemyJoint->setEnabled(false);
    _enemyJoint->setConnectedBody(nullptr);
}

}  // namespace Game
