#include "weapons/thrown/Trident.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/LeavesHand.h"

namespace Game {

namespace {
const Registered<Trident> registered("Trident");
const OnlineWeapon<Trident> online("NetworkTrident", {{"SetSkillActive", "SetJointActive"},
                                                      {"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
constexpr float untilHeFlies = 0.16f;  // seconds
constexpr float stopped = 0.25f;       // of its speed

bool isWall(const Object& thing) {
    return thing.hasTag("sol") || thing.hasTag("mur") || thing.hasTag("rebond");
}
}  // namespace

void Trident::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_flytime", _flytime)("_mapwaittime", _mapwaittime)("_enemywait", _enemywait);
    f("_forkDamage", _forkDamage)("_enemyDamage", _enemyDamage)("_enemyForce", _enemyForce);
    f("_enemyJoint", _enemyJoint);
    f("_mapEffect", _mapEffect)("_tip", _tip)("_pinClip", _pinClip)("_mapClip", _mapClip);
    f.operation("ShowMapEffect", &Trident::ShowMapEffect).operation("PlayPin", &Trident::PlayPin);
}

void Trident::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_mapEffect);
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
    if (_curSpeed == 0) return;
    _rigidbody->setVelocity(_throwDirection * _curSpeed);
    if (_curEnemy) haul(*_curEnemy, _throwDirection * _curSpeed, _enemyForce);
}

void Trident::triggerEnter(Collider& other) {
    if (!decides() || !_canConnect) return;
    const Object& touched = other.object();
    if (isWall(touched)) return StrikeMap();
    if (PlayerRoot* fighter = struckFighter(touched); fighter && !_curEnemy) Pin(*fighter, other);
}

void Trident::Pin(PlayerRoot& fighter, Collider& part) {
    _curEnemy = &fighter;
    _curTime = _flytime;
    _enemyJoint->setConnectedBody(part.body());
    _enemyJoint->setEnabled(true);
    takeHealth(fighter, _forkDamage);
    announce(&Trident::PlayPin);
}

// He stops with it, as a whole: his speed would tear him off the point.
void Trident::StrikeMap() {
    _curTime = _curEnemy ? _enemywait : _mapwaittime;
    _curSpeed = 0;
    _rigidbody->setConstraints(Freeze::all);
    announce(&Trident::ShowMapEffect, _tip->position2());
    if (!_curEnemy) return;
    takeHealth(*_curEnemy, _enemyDamage);
    for (Body* body : _curEnemy->object().allBelow<Body>()) body->setVelocity({});
}

void Trident::ShowMapEffect(Vec2 at) {
    _skillEffect->hide();
    showAnew(*_mapEffect, at);
    PlaySound(_mapClip);
}

void Trident::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _canConnect = active;
    LeavesHand& pin = *object().get<LeavesHand>();
    if (active) return pin.throwAlong(_fireDir, _speed);
    _enemyJoint->setEnabled(false);
    _enemyJoint->setConnectedBody(nullptr);
    pin.putBack(_playerRoot->tranHandRight->position2());
}

}  // namespace Game
