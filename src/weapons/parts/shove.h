#pragma once
#include "engine/physics/Body.h"

namespace Game {

// Pushes what he holds along its own length for one step, towards this side of the stage whichever way it
// points just now. In newton.
inline void shove(Body& held, float force, bool left) {
    const bool pointsLeft = held.object().right().x < 0;
    held.addOwnForce({pointsLeft == left ? force : -force, 0});
}

}  // namespace Game
