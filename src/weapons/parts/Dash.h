#pragma once
#include "engine/prelude.h"

#include <vector>

class PlayerRoot;
namespace engine {
class Collider;
}

namespace Game {

// Carries a fighter through the air as a whole, with all that he holds. Nobody can hit him meanwhile; he
// slides along walls and floors. Only where the match is decided: the others see where he is.
class Dash {
public:
    enum class Pose { upright, headFirst, feetFirst, spinning };

    void begin(PlayerRoot& fighter, Pose pose = Pose::upright);
    // In every step; without a speed he hangs in the air. Answers false when he gets no farther: he has met a
    // wall head-on, or is caught.
    bool fly(Vec2 velocity);
    void passWalls();  // from now on, and upright. It must end where he has room
    void end();        // he stands still; nothing happens when there was none
    bool isOn() const { return _fighter.get(); }

private:
    float turnOfStep(Vec2 velocity) const;  // degrees
    void carry(Vec2 velocity, float turn);

    Ref<PlayerRoot> _fighter;
    Pose _pose = Pose::upright;
    std::vector<std::pair<Ref<Object>, int>> _held;  // what he holds, with its own layers
    std::vector<Ref<Collider>> _switchedOff;         // while he passes walls
    Vec2 _before;                                    // where his hips were a step ago
    int _slowSteps = 0;                              // one after the other
};

}  // namespace Game
