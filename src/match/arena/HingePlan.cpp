#include "match/arena/HingePlan.h"

HingePlan HingePlan::of(const HingeJoint& hinge) {
    return {.bearer = &hinge.object(),
            .connected = hinge.connectedBody(),
            .anchor = hinge.anchor(),
            .connectedAnchor = hinge.connectedAnchor(),
            .limits = hinge.limits(),
            .useLimits = hinge.usesLimits(),
            .breakForce = hinge.breakForce()};
}

void HingePlan::mend(Ref<HingeJoint>& hinge) const {
    if (hinge && !hinge->isMarked()) return;
    hinge = &bearer->add<HingeJoint>();
    if (connected) hinge->setConnectedBody(connected.get());
    hinge->setAnchor(anchor);
    hinge->setConnectedAnchor(connectedAnchor);
    if (useLimits) hinge->setLimits(limits);
    hinge->setBreakForce(breakForce);
}
