#include "match/arena/MapJoint.h"

namespace {
const Registered<MapJoint> registered("MapJoint");
}

void MapJoint::created() {
    _joints = object().get<HingeJoint>();
    _plan = HingePlan::of(*_joints);
    _initPosition = object().localPosition();
    _initRotate = object().localRotation();
    _rigidbody = object().get<Body>();
}

void MapJoint::ResetMap() {
    object().hide();
    object().setLocalPosition(_initPosition);
    object().setLocalRotation(_initRotate);
    _rigidbody->setVelocity({});
    _rigidbody->setAngularVelocity(0);
    _plan.mend(_joints);
    object().show();
}
