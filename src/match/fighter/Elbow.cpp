#include "match/fighter/Elbow.h"

#include "match/fighter/Head.h"

#include <algorithm>

namespace {
const Registered<Elbow> registered("Elbow");
constexpr float speed = 3;  // degrees a step
}  // namespace

void Elbow::describe(Fields& f) {
    f("head", _head)("driver", _driver)("raised", _raised);
}

void Elbow::created() {
    _hinge = object().get<HingeJoint>();
    _limits = _hinge->limits();
    _least = _limits.max;
}

void Elbow::step() {
    const float wanted = _driver->GetDirectionX() == 0 ? _raised : _limits.max;
    _least += std::clamp(wanted - _least, -speed, speed);
    _hinge->setLimits(_head->looksLeft() ? AngleLimits{-_least, -_limits.min}
                                         : AngleLimits{_limits.min, _least});
}
