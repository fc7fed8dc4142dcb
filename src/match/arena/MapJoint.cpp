#include "match/arena/MapJoint.h"

namespace {
const Registered<MapJoint> registered("MapJoint");
}

void MapJoint::created() {
    _joints = object().get<HingeJoint>();
    _limits = _joints->limits();
    _breakForces = _joints->breakForce();
    _anchor = _joints->anchor();
    _connectedAnchor = _joints->connectedAnchor();
    _connected = _joints->connectedBody();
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
    if (!_joints || _joints->isMarked()) {
        _joints = &object().add<HingeJoint>();
        if (_connected) _joints->setConnectedBody(_connected.get());
        _joints->setAnchor(_anchor);
        _joints->setConnectedAnchor(_connectedAnchor);
        _joints->setLimits(_limits);
        _joints->setBreakForce(_breakForces);
    }
    object().show();
}
