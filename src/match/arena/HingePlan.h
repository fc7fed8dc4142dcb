#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"

// How a hinge of a map was made, so that another can take its place when it has broken.
struct HingePlan {
    static HingePlan of(const HingeJoint& hinge);
    void mend(Ref<HingeJoint>& hinge) const;  // one that still holds is left as it is

    Ref<Object> bearer;
    Ref<Body> connected;  // nothing: the world
    Vec2 anchor, connectedAnchor;
    AngleLimits limits;
    bool useLimits = false;
    float breakForce = 0;
};
