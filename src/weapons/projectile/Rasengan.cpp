#include "weapons/projectile/Rasengan.h"

#include "engine/physics/Collider.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
class NetworkRasengan : public NetworkWeapon<Rasengan> {
public:
    void networkStarted() override { local().setSpinTime(1); }
};

const Registered<Rasengan> registered("Rasengan");
const OnlineWeapon<Rasengan, NetworkRasengan> online("NetworkRasengan", {{"SetCharging", "RpcSetState"}});
constexpr float leastSize = 0.02f;  // a body needs some

// Of his hips alone; his head still draws him upright.
void setBalance(const PlayerRoot& fighter, bool on) {
    fighter.corpsDeAutreStick->object().get<Equilibre>()->setEnabled(on);
}
}  // namespace

void Rasengan::describe(Fields& f) {
    ChargedSkill::describe(f);
    f("_flySpeed", _flySpeed)("_damage", _damage)("_maxSize", _maxSize)("_flySize", _flySize);
    f("_spinTime", _spinTime);
    f("_angularVelocity", _angularVelocity)("_velocity", _velocity)("_ball", _ball)("_needles", _needles);
    f("_wool", _wool.original);
    f.operation("Wind", &Rasengan::Wind);
}

void Rasengan::ResetWeapon() {
    ChargedSkill::ResetWeapon();
    _chargeEffect->show();
}

void Rasengan::undoSkill() {
    unwind();
    _halt.end();
}

// When he falls, nobody would be left to end what it does to others.
void Rasengan::disabled() {
    if (_playerRoot && !_playerRoot->object().ownFlag()) unwind();
}

void Rasengan::step() {
    if (isCharging()) grow(std::min(_size + _maxSize / _accumulateCD * Clock::step, _maxSize));
    if (_isFlying) grow(_size + (_flySize - _maxSize) / _stateTime * Clock::step);
    if (_enemy) EnemyRoatate();
    ChargedSkill::step();
}

// ---- the ball

void Rasengan::grow(float size) {
    _size = size;
    _ball->show(size > 0);
    const float scale = std::max(size, leastSize);
    setSize(scale);
    _needles->setLocalScale({1 / scale, 1 / scale, 1});
}

void Rasengan::SetReadyEffectActive(bool active) {
    ChargedSkill::SetReadyEffectActive(active);
    if (active) grow(_maxSize);
}

void Rasengan::SetSkillActive(bool active) {
    ChargedSkill::SetSkillActive(active);
    _isFlying = active;
    if (!active) grow(0);
}

// ---- the flight

void Rasengan::CheckSkillReady() {
    ChargedSkill::CheckSkillReady();
    if (!_isUsingSkill && _direction != Vec2()) _flyDirection = _direction.normalized();
}

void Rasengan::OnSkillStep() {
    drive(*_rigidbody, insideArena(*_playerRoot, _flyDirection * _flySpeed));
}

void Rasengan::OnSkillTimeOver() {
    _halt.begin(*_playerRoot, *this);
    endFlight();
}

// The button is not told: it fills for as long as a whole flight and the rest after it take.
void Rasengan::endFlight() {
    _isUsingSkill = false;
    _curTime = _waitTime;
    announce(&Rasengan::SetSkillActive, false);
}

void Rasengan::collisionEnter(const Collision& c) {
    const PlayerRoot* enemy = struckFighter(c.otherObject());
    if (!decides() || !_isUsingSkill || !enemy) return;
    takeHealthAnyway(*enemy, _damage);
    announce(&Rasengan::Wind, enemy->playerIndex);
    endFlight();
}

// ---- whom it has hit

void Rasengan::Wind(int fighter) {
    unwind();
    _enemy = fighterAt(fighter);
    if (!_enemy) return;
    _spinLeft = _spinTime;
    setBalance(*_enemy, false);
    _wool.give(*_enemy->tranBodyUpper);
}

void Rasengan::EnemyRoatate() {
    Body& hips = *_enemy->corpsDeAutreStick;
    _spinLeft -= Clock::step;
    if (_spinLeft < 0) {
        hips.setVelocity({});
        hips.setAngularVelocity(0);
        return unwind();
    }
    hips.addAngularImpulse(-_angularVelocity);
    constexpr float mostLift = 2;  // the whole push would take him to the ceiling
    const Vec2 push = _flyDirection * _velocity;
    hips.addImpulse({push.x, std::min(push.y, mostLift)});
    _enemy->playerDirection->carry();
}

void Rasengan::unwind() {
    if (_enemy) setBalance(*_enemy, true);
    _enemy = nullptr;
    _wool.takeBack();
}

}  // namespace Game
