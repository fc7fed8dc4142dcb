#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"

class PlayerDirection;

// Lets a thigh swing out further while a jump is charged, so that he squats before he lifts off.
class Crouch : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

private:
    Ref<PlayerDirection> _driver;
    Ref<HingeJoint> _hip;
    AngleLimits _limits;  // when he stands upright
    float _further = 20;  // degrees, in a full squat
    float _squat = 0;     // 1 is full
};
