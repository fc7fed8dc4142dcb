#include "weapons/transforming/FireLeg.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/carry.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<FireLeg> registered("FireLeg");
const Registered<FireLegTrigger> registeredTrigger("FireLegTrigger");
const Registered<FireLegDamage> registeredDamage("FireLegDamage");
const OnlineWeapon<FireLeg> online("Game.NetworkFireLeg", {{"SetSkillCD", "RpcSetSkillCD"}});
constexpr int freeToRise = 100;     // steps, as after a touch of the ground
constexpr float quickestTurn = 14;  // degrees a step
constexpr float pull = 60;          // units a second, each second
}  // namespace

void FireLeg::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_jumpTime", _jumpTime)("_skillSpeed", _skillSpeed)("_legs", _legs)("_kicks", _kicks)("_toes", _toes);
    f("_readyEffects", _readyEffects)("_hot", _hot)("_cold", _cold)("_fireEffect", _fireEffect);
    f("_flySpeed", _flySpeed);
    f.operation("AddFireEffect", &FireLeg::AddFireEffect);
}

void FireLeg::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    object().setParent(_playerRoot->tranBodyUpper);  // its sounds come from there
    wear(*_legs.at(0), "left leg/shoe");
    wear(*_legs.at(1), "right leg/shoe");
}

void FireLeg::undoSkill() {
    lead(*_playerRoot->tranHandLeft, _usualSpeed);
    setBalanced(*_playerRoot, true);
    for (Ref<Object>& fire : _fires)
        if (fire) std::exchange(fire, nullptr)->destroy();
}

void FireLeg::OnDisarm() {
    TimedSkill::OnDisarm();
    setBalanced(*_playerRoot, true);
    _legs.front()->hide();  // he keeps the other one
}

void FireLeg::ExitDisarm() {
    TimedSkill::ExitDisarm();
    _legs.front()->show();
}

void FireLeg::OnSkillStep() {
    if (_curTime < _stateTime - _jumpTime) _dirPlayer->SetColTime(freeToRise);
    const bool flies = _direction != Vec2() && !_dirPlayer->IsDizzy() && _dirPlayer->GetDirection() != Vec2();
    setBalanced(*_playerRoot, !flies);
    if (flies) fly(_dirPlayer->GetDirection().normalized());
}

// A foot alone is too light to lead him: he would just run faster.
void FireLeg::fly(Vec2 way) {
    const Vec2 velocity = insideArena(*_playerRoot, way * _flySpeed);
    haul(*_playerRoot, alongWalls(*_playerRoot, velocity), pull);
    const float feetFirst = std::atan2(way.x, -way.y) * radiansToDegrees;
    for (const Ref<Object>& part : {_playerRoot->tranBodyUpper, _playerRoot->tranLeftCuisse}) {
        Body& body = *part->get<Body>();
        body.turnTowards(feetFirst, quickestTurn);
    }
    carryHead(*_playerRoot, _playerRoot->corpsDeAutreStick->velocity() * Clock::step);
}

void FireLeg::AddFire(const Object& touched) {
    const PlayerRoot* fighter = struckFighter(touched);
    if (!decides() || !_isUsingSkill || !fighter) return;
    if (!_fires.at(static_cast<size_t>(fighter->playerIndex)))
        announce(&FireLeg::AddFireEffect, fighter->playerIndex);
}

void FireLegTrigger::step() {
    object().getAbove<PlayerRoot>()->playerDirection->carry();
}

void FireLegTrigger::triggerEnter(Collider& other) {
    _parent->AddFire(other.object());
}

void FireLegDamage::step() {
    if (++time % _interval == 0) hurtFighter(*object().parent(), _damage);
}

// ---- seen by everybody

void FireLeg::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    for (const Ref<Object>& kick : _kicks) kick->show(active);
    for (const Ref<Object>& toe : _toes) toe->show(!active);
    if (active) lead(*_playerRoot->tranLeftPied, _skillSpeed);
    else lead(*_playerRoot->tranHandLeft, _usualSpeed);
    if (!active) setBalanced(*_playerRoot, true);
    colour(active);
}

void FireLeg::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    colour(active);
}

void FireLeg::colour(bool hot) {
    for (const Ref<Particles>& flame : _readyEffects) flame->startColor = hot ? _hot : _cold;
}

void FireLeg::lead(Object& by, float speed) {
    _dirPlayer->object().get<HingeJoint>()->setConnectedBody(by.get<Body>());
    _dirPlayer->walkAt(speed);
}

void FireLeg::AddFireEffect(int fighter) {
    const size_t index = static_cast<size_t>(fighter);
    const PlayerRoot* burning = fighterAt(fighter);
    if (!burning) return;
    // Two touches in one step are two messages, but he burns once.
    if (_fires.at(index)) _fires[index]->destroy();
    _fires[index] = instantiate(_fireEffect.get(), burning->tranBodyUpper.get());
}

}  // namespace Game
