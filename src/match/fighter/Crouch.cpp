#include "match/fighter/Crouch.h"

#include "match/fighter/PlayerDirection.h"

namespace {
const Registered<Crouch> registered("Crouch");
constexpr float stretch = 0.1f;  // of a squat, each step: a leg that snaps back kicks him up
}  // namespace

void Crouch::describe(Fields& f) {
    f("driver", _driver)("further", _further);
}

void Crouch::created() {
    _hip = object().get<HingeJoint>();
    _limits = _hip->limits();
}

void Crouch::step() {
    const float charged = _driver->GetDirection().y > 0 ? std::min(1.0f, _driver->charged()) : 0;
    _squat = std::max(charged, _squat - stretch);
    _hip->setLimits({_limits.min - _further * _squat, _limits.max + _further * _squat});
}
