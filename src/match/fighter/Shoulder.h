#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"
#include "match/fighter/Head.h"

// Lets an arm hang from the same side of the chest whichever way he looks: the near one a little behind him,
// the far one before him. Without it the weapon would reach further to the left than to the right, and
// whoever stands on the right would win more often.
class Shoulder : public Component {
public:
    void describe(Fields& f) override { f("head", _head); }
    void created() override;
    void step() override;
    void Reset() { _hinge->setConnectedAnchor(_place); }  // to where the arm hangs in the rest pose

private:
    Ref<Head> _head;
    Ref<HingeJoint> _hinge;
    Vec2 _place;  // on the chest, while he looks to the right
};
