#pragma once
#include "engine/object/Object.h"

namespace Game {

// Turns it to where it flies, and mirrors it when that is to the left: never upside down.
inline void pointAlong(Object& object, Vec2 way) {
    object.pointRight(way);
    const Vec3 size = object.localScale();
    if ((object.scale().y < 0) != (way.x < 0)) object.setLocalScale({size.x, -size.y, size.z});
}

}  // namespace Game
