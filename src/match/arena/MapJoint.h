#pragma once
#include "match/arena/MapSubComponent.h"

#include "match/arena/HingePlan.h"

// A piece of a map that hangs on a hinge and comes off when something hits it hard. Each round begins with it
// back in its place.
class MapJoint : public MapSubComponent {
public:
    void created() override;
    void ResetMap() override;

private:
    Ref<HingeJoint> _joints;  // nothing once it is broken
    HingePlan _plan;
    Vec3 _initPosition;
    Rotation _initRotate;
    Ref<Body> _rigidbody;
};
