#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"
#include "match/controls/IPlayerDirection.h"

// A thigh. The two swing against each other, and change over when both have swung far enough; that is his
// walk. It also tells the knee below which way it may bend.
class Jambe : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

    int state = 1;       // 1 swings one way, 2 the other; the legs start in different ones
    float revSpeed = 0;  // degrees a second
    Vec2 WeaponMoove;    // walks him like a stick to the side

private:
    void limitKnee(float x);
    void swing(int towards, float x);

    Ref<Object> jambe2, pied, DirectionBras;  // the other thigh, the lower leg, and what carries the driver
    Ref<Jambe> autrejambe;
    Ref<IPlayerDirection> BrasMove;
    Ref<Body> rb;
    Ref<HingeJoint> _selfHingeJoint2D, _piedHingeJoint2D;
    float anglejambe = 0;  // the hip's angle in this step
    float direction = 0;   // -1 or 1
    int time = 0;          // steps in this state
};
