#include "weapons/parts/Tether.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

namespace {
const Registered<Tether> registered("Tether");
constexpr float stretched = 5;  // units
constexpr int passingSteps = 18, jerkAfterBody = 78, jerkAfterWeapon = 38;
constexpr float jerkTime = 3, bounce = 1 / 7.0f;  // seconds of pull that each is worth
}  // namespace

void Tether::describe(Fields& f) {
    f("_retrunspeed", _retrunspeed)("_caughtWithin", _caughtWithin)("_topSpeed", _topSpeed);
    f("_topRise", _topRise)("_stopsAtWeapons", _stopsAtWeapons)("_staysSolid", _staysSolid);
}

void Tether::letOut(Body& hand) {
    _hand = &hand;
    _pulled = _timeRecoverPunch = 0;
}

bool Tether::pull(float distance) {
    if (!_hand) return false;
    _distance = distance;
    ++_pulled;
    body().addForce(toHand() * (_retrunspeed * distance / stretched));
    const bool jerks = _timeRecoverPunch > 0 && --_timeRecoverPunch == 0;
    if (jerks) {
        _timeRecoverPunch = jerkAfterWeapon;
        jerk();
    }
    limitSpeed();
    return jerks;
}

void Tether::jerk() {
    body().addImpulse(toHand() * (_retrunspeed * jerkTime));
    limitSpeed();
}

void Tether::limitSpeed() {
    if (body().velocity().length() <= _topSpeed) return;
    const Vec2 way = body().velocity().normalized();
    body().setVelocity({way.x * _topSpeed, way.y * _topRise});
}

void Tether::takeIn() {
    if (!_hand) return;
    _hand = nullptr;
    body().setVelocity({});
    if (_timeRepear > 0) endPassing();
    else object().get<SolidWhenFree>()->pass();
}

void Tether::collisionEnter(const Collision& c) {
    const bool weapon = c.otherObject().hasTag("arme");
    if (!decides() || !_hand || _staysSolid || !(weapon || isBodyPart(c.otherObject()))) return;
    object().get<SolidWhenFree>()->stopPassing();
    if (_timeRepear == 0) _initialLayer = object().layer();
    object().setLayer(the<Layers>().number("passing"));
    _timeRepear = passingSteps;
    _timeRecoverPunch = weapon ? jerkAfterWeapon : jerkAfterBody;
    if (!weapon) return;
    if (_stopsAtWeapons) body().setVelocity({});
    _untilBounce = 2;  // the other one's blow acts in the next step
}

void Tether::bounceOff() {
    if (_stopsAtWeapons) body().setVelocity({});
    body().addImpulse(toHand() * (_retrunspeed * bounce * _distance / stretched));
}

void Tether::step() {
    if (_timeRepear > 0 && --_timeRepear == 0) endPassing();
    if (_untilBounce > 0 && --_untilBounce == 0 && _hand) bounceOff();
}

void Tether::endPassing() {
    _timeRepear = 0;
    object().setLayer(_initialLayer);
    object().get<SolidWhenFree>()->pass();
}

}  // namespace Game
