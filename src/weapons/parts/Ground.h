#pragma once
#include "engine/base/Vec.h"

namespace Game {

// Where something comes to stand that falls from here; the place itself when there is nothing below.
engine::Vec2 groundBelow(engine::Vec2 place);

}  // namespace Game
