#pragma once
#include "engine/base/Vec.h"

namespace Game {

// Where something comes to stand that falls from here; the place itself when there is nothing below.
engine::Vec2 groundBelow(engine::Vec2 place);
// The nearest place for a fighter's hips at which his head is below the ceiling and, even more, his legs are above the floor.
engine::Vec2 roomToStand(engine::Vec2 hips);

}  // namespace Game
