#include "match/fighter/Crouch.h"

#include "match/fighter/PlayerDirection.h"

namespace {
const Registered<Crouch> registered("Crouch");
}

void Crouch::describe(Fields& f) {
    f("driver", _driver)("further", _further);
}

void Crouch::created() {
    _hip = object().get<HingeJoint>();
    _limits = _hip->limits();
}

void Crouch::step() {
    const bool jumps = _driver->AbilityControl > 0 && _driver->direction.y > 0;
    const float charged =
        jumps ? static_cast<float>(_driver->AbilityControl) / static_cast<float>(_driver->jumpOrShieldTime)
              : 0;
    _hip->setLimits({_limits.min - _further * charged, _limits.max + _further * charged});
}
