#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"

class PlayerRoot;

namespace Game {

// How a weapon turns in the hand that holds it. Some point: they turn freely and go where he aims. Others
// hang on a stiff wrist and swing with his arm, unless a skill frees them.
class Wrist {
public:
    void describe(Fields& f) { f("_pointsAlongAim", _points); }
    // Without a joint it is held otherwise, and nothing here does anything.
    void take(Joint* joint, const PlayerRoot& bearer);

    void setPointing(bool points);
    bool points() const { return _points; }
    void pointTo(Vec2 aim, bool left);  // in each step; to that side
    void pointAtOnce(Vec2 aim);         // for a flick of the stick, which is quicker than it turns
    void setFree(bool free);            // it turns in his hand as it likes
    void bringAhead(Vec2 way);          // for those that swing, in each step that he walks

private:
    bool trails(float way) const;

    Ref<HingeJoint> _hinge;
    Ref<const PlayerRoot> _bearer;
    bool _points = false;
    bool _givesWay = false;  // while the weapon trails
};

}  // namespace Game
