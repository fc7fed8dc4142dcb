#pragma once
#include "engine/base/Vec.h"

class PlayerRoot;
namespace engine {
class Body;
}

namespace Game {

// Where something comes to stand that falls from here; the place itself when there is nothing below.
engine::Vec2 groundBelow(engine::Vec2 place);
// The same for something wide that lies there: beside walls, and not over the end of a ledge.
engine::Vec2 roomToLie(engine::Vec2 place, float width);
// The nearest place for a fighter's hips at which his arms are clear of the walls (or he is in the middle of
// a narrow gap), his head is below the ceiling and, even more, his legs are above the floor.
engine::Vec2 roomToStand(engine::Vec2 hips);

// What is left of a velocity that would carry somebody past the last ground that stands still: nothing to the
// side. Gaps between two grounds don't count, nor does the way into a wall. On maps without walls no skill
// throws its own bearer into the depths.
engine::Vec2 overGround(engine::Vec2 place, engine::Vec2 velocity);

// The same for one who can't stop at once: beyond the rim he is drawn back. At the upper edge of the picture
// nothing upwards is left, or he would leave the arena there.
engine::Vec2 insideArena(const PlayerRoot& fighter, engine::Vec2 velocity);
engine::Vec2 insideArena(const PlayerRoot& fighter, const engine::Body& ridden, engine::Vec2 velocity);
// The same for a `Dash`, which stops at once.
engine::Vec2 dashInside(const PlayerRoot& fighter, engine::Vec2 velocity);

}  // namespace Game
