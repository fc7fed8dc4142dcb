#include "match/fighter/Crouch.h"

#include "match/fighter/PlayerDirection.h"
#include "match/fighter/standsOn.h"

namespace {
const Registered<Crouch> registered("Crouch");
constexpr float takeOff = 3;        // units a second
constexpr float pushesOff = 0.85f;  // of the charge
constexpr int freshTouch = IPlayerDirection::freshTouch;
}  // namespace

void Crouch::describe(Fields& f) {
    f("driver", _driver)("further", _further)("press", _press);
}

void Crouch::created() {
    _hip = object().get<HingeJoint>();
    _limits = _hip->limits();
}

// Not just after a jump, when the next one is being charged.
bool Crouch::isOnGround() const {
    const Body& hips = *_hip->connectedBody();
    return hips.velocity().y < takeOff && standsOn(hips);
}

void Crouch::step() {
    const Vec2 way = _driver->GetDirection();
    const bool jumps = _driver->charged() > 0 && way.y > 0;
    const float charged = jumps ? _driver->charged() : 0;
    _hip->setLimits({_limits.min - _further * charged, _limits.max + _further * charged});
    if ((!jumps && !_driver->pointsDown()) || !isOnGround()) return;
    if (jumps && charged < pushesOff) _hip->connectedBody()->addForce({0, -_press * way.y});
    // Also when he leans on his weapon and lifts both feet, or waits for his shield so still that they touch nothing anew.
    _driver->SetColTime(freshTouch);
}
