#include "weapons/projectile/Rasengan.h"

#include "engine/physics/Collider.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Rasengan> registered("Rasengan");
const OnlineWeapon<Rasengan> online("NetworkRasengan", {{"SetCharging", "RpcSetState"}});
constexpr Vec2 offTheGround{0, 6};  // units a second
}  // namespace

void Rasengan::describe(Fields& f) {
    ChargedSkill::describe(f);
    f("_flySpeed", _flySpeed)("_damage", _damage)("_maxSize", _maxSize)("_leastSize", _leastSize);
    f("_spinTime", _spinTime)("_angularVelocity", _angularVelocity)("_velocity", _velocity)("_wool", _wool);
    f.operation("Wind", &Rasengan::Wind);
}

void Rasengan::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ChargedSkill::OnInit(manager, playerIndex);
    putBeside(*_wool);
}

void Rasengan::ResetWeapon() {
    ChargedSkill::ResetWeapon();
    _spinLeft = 0;
    _wool->hide();
}

void Rasengan::step() {
    if (isCharging()) grow(_size + (_maxSize - _leastSize) / _accumulateCD * Clock::step);
    if (_spinLeft > 0) spin();
    ChargedSkill::step();
}

// ---- the ball

void Rasengan::grow(float size) {
    _size = std::min(size, _maxSize);
    setSize(_size);
}

void Rasengan::SetCharging(bool charging) {
    ChargedSkill::SetCharging(charging);
    if (charging) grow(_leastSize);
}

void Rasengan::SetReadyEffectActive(bool active) {
    ChargedSkill::SetReadyEffectActive(active);
    if (active) grow(_maxSize);
}

void Rasengan::SetSkillActive(bool active) {
    ChargedSkill::SetSkillActive(active);
    if (!active) grow(_leastSize);
}

// ---- the flight

void Rasengan::OnSkillStart() {
    _flyDirection = _fireDir.normalized();
}

void Rasengan::OnSkillStep() {
    _rigidbody->setVelocity(_flyDirection * _flySpeed);
}

void Rasengan::OnSkillTimeOver() {
    _playerRoot->corpsDeAutreStick->setVelocity({});
    EndSkill();
}

void Rasengan::collisionEnter(const Collision& c) {
    const PlayerRoot* enemy = struckFighter(c.otherObject());
    if (!decides() || !_isUsingSkill || !enemy) return;
    enemy->barre->TakeDamage(_damage);  // also in a match without damage
    throwFighter(c.otherObject(), offTheGround);
    announce(&Rasengan::Wind, enemy->playerIndex);
    EndSkill();
}

// ---- whom it has hit

void Rasengan::Wind(int fighter) {
    _enemy = _playerRoot->gamingPlayerManager->playerRoots.at(static_cast<size_t>(fighter));
    _spinLeft = _spinTime;
    _wool->setParent(&_enemy->object());  // seen over him
    _wool->setLocalScale({1, 1, 1});
    _wool->setPosition(_enemy->tranBodyUpper->position2());
    _wool->show();
}

void Rasengan::spin() {
    _spinLeft -= Clock::step;
    if (!_enemy || _spinLeft <= 0) return _wool->hide();
    _wool->setPosition(_enemy->tranBodyUpper->position2());
    if (!decides()) return;
    whirl(*_enemy, _angularVelocity);
    throwFighter(*_enemy->tranBodyUpper, _fireDir.normalized() * _velocity);
}

}  // namespace Game
