#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"
#include "match/controls/IPlayerDirection.h"

class Head;

// Lets an elbow bend only to the side that he looks to. While nobody steers him he raises his fists before
// him; else the arm may stretch.
class Elbow : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

private:
    Ref<Head> _head;
    Ref<IPlayerDirection> _driver;
    Ref<HingeJoint> _hinge;
    AngleLimits _limits;  // while he looks to the right; `max` is the stretched arm
    float _least = 0;     // what holds now
};
