#include "match/fighter/Elbow.h"

#include "match/fighter/Head.h"

#include <algorithm>

namespace {
const Registered<Elbow> registered("Elbow");
constexpr float raised = -90;  // in place of the limit `max`, for the raised fist
constexpr float speed = 3;     // degrees a step by which the fist is raised
constexpr float push = 6;      // degrees a step by which an arm that is bent the wrong way is turned
}  // namespace

void Elbow::describe(Fields& f) {
    f("head", _head)("driver", _driver);
}

void Elbow::created() {
    _hinge = object().get<HingeJoint>();
    _limits = _hinge->limits();
    _least = _limits.max;
}

// An arm may be caught between two fighters, so it is never pushed further than it can follow.
void Elbow::step() {
    const float wanted = _driver->GetDirectionX() == 0 ? raised : _limits.max;
    _least += std::clamp(wanted - _least, -speed, speed);
    const AngleLimits now =
        _head->looksLeft() ? AngleLimits{-_least, -_limits.min} : AngleLimits{_limits.min, _least};
    const float angle = _hinge->angle();
    _hinge->setLimits({std::min(now.min, angle + push), std::max(now.max, angle - push)});
}
