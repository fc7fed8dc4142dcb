#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"

class PlayerDirection;

// Lets a thigh swing out further while a jump is charged, so that he squats before he lifts off. His raised arm pulls
// upwards with nearly his weight, so the hips are pressed down meanwhile: were his feet to leave the floor early, the ground would be
// forgotten before the third jump.
class Crouch : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

private:
    bool isOnGround() const;

    Ref<PlayerDirection> _driver;
    Ref<HingeJoint> _hip;
    AngleLimits _limits;  // when he doesn't charge
    float _further = 20;  // degrees, at a full charge
    float _press = 0;     // N, with the stick straight up
};
