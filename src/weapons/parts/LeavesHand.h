#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"
#include "engine/physics/Joint.h"

#include <optional>

namespace Game {

// For a weapon that is thrown itself. Out of the hand it is what the template says here, and lies among its
// fighter's bullets or hangs on the `Tether` beside this; back in the hand it is all that it was. On every
// device. It needs a `SolidWhenFree` beside it.
class LeavesHand : public Component {
public:
    void describe(Fields& f) override;
    void created() override;

    void letGo();
    void throwAlong(Vec2 aim, float speed);  // pointing there
    // Solid and still, to be drawn into the hand by its hinges. Nothing happens when it was not out.
    void takeBack();
    void putBack(Vec2 place);  // there at once, and held as ever; also at the start of a round

private:
    struct Weight {
        float mass = 0, drag = 0, gravityScale = 0;
    };
    Weight weight() const;
    void become(const Weight& weight);
    void comeToRest();
    void setPassing(bool passes);
    void lieOut(bool out);
    void hold(bool held);
    Body& body() const { return *object().get<Body>(); }
    Body& hand() const { return *_joints.front()->connectedBody(); }

    std::vector<Ref<AnchoredJoint>> _joints;           // to the hands; when none is named, its only one
    std::optional<float> _mass, _drag, _gravityScale;  // as in the hand, when not given
    bool _turns = true;
    bool _passes = false;  // through everything, as a trigger

    std::optional<Weight> _inHand;  // while it is out
    Rotation _grip;                 // against the forearm
};

}  // namespace Game
