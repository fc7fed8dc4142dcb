#pragma once
#include "engine/prelude.h"

// An arm or a leg of two bones, both hanging straight down when they are not turned. It bends so that its end
// comes to a target: a foot stays on the ground while the hips sway, a second hand stays on the weapon. What
// is too far away is pointed at. Everything is reckoned in the units of `space`, so that a page may mirror or
// enlarge the whole figure.
struct Limb {
    Ref<Object> upper, lower, target;
    float length = 0;  // of the lower bone; the upper one ends where the lower one hangs
    float bend = 1;    // 1: like a knee, forwards; -1: like an elbow

    // `part` 0 leaves the limb as it is, 1 reaches the target.
    void reach(const Object& space, float part = 1) const;

    void describe(Fields& f) {
        f("upper", upper)("lower", lower)("target", target)("length", length)("bend", bend);
    }
};

// How far an object is turned, seen from `space`.
float degreesIn(const Object& space, const Object& object);
