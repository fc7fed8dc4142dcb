#pragma once
#include "match/arena/MapSubComponent.h"

#include "match/arena/HingePlan.h"

class SceneEffectPool;

// A hanging piece that bursts when its hinge breaks: an icicle, a paper lantern. For the next round it is
// hung anew, not put back; a hinge to a fixed body draws it to its place.
class CheckJointActive : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override;
    void jointBroken(Joint&) override;
    void ResetMap() override;

private:
    void ShowBurst(Vec2 at);

    Ref<SceneEffectPool> _effectPool;  // on another object: this one is hidden
    float _breakForce = 3000;          // of each hinge after the first
    bool _isBreak = false;
    Ref<HingeJoint> _joint;
    HingePlan _plan;
};
