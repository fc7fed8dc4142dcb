#include "match/arena/CheckJointActive.h"

#include "match/arena/SceneEffectPool.h"

namespace {
const Registered<CheckJointActive> registered("CheckJointActive");
constexpr AngleLimits play{-5, 5};
}  // namespace

void CheckJointActive::describe(Fields& f) {
    f("_effectPool", _effectPool)("_breakForce", _breakForce);
    f.operation("ShowBurst", &CheckJointActive::ShowBurst);
}

void CheckJointActive::created() {
    _joint = object().get<HingeJoint>();
    _plan = HingePlan::of(*_joint);
    _plan.useLimits = true;
    _plan.limits = play;
    _plan.breakForce = _breakForce;
}

void CheckJointActive::jointBroken(Joint&) {
    if (!decides()) return;
    announce(&CheckJointActive::ShowBurst, object().position2());
    // What is left of the blow would break the next hinge too.
    Body& body = *object().get<Body>();
    body.setVelocity({});
    body.setAngularVelocity(0);
    object().hide();
    _isBreak = true;
}

void CheckJointActive::ShowBurst(Vec2 at) {
    _effectPool->ShowEffect(Vec3(at));
}

void CheckJointActive::ResetMap() {
    if (!_isBreak) return;
    _isBreak = false;
    _plan.mend(_joint);
    object().show();
}
