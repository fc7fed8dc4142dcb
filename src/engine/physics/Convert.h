#pragma once
#include "engine/base/Vec.h"

#include <box2d/b2_math.h>

// Between the game's vectors and the library's. Angles are degrees here and radians there.
namespace engine {

inline b2Vec2 raw(Vec2 v) {
    return {v.x, v.y};
}
inline Vec2 vec(b2Vec2 v) {
    return {v.x, v.y};
}

}  // namespace engine
