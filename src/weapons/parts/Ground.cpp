#include "weapons/parts/Ground.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/prelude.h"

namespace Game {

namespace {
constexpr float deepest = 20, above = 0.2f;  // units
}

Vec2 groundBelow(Vec2 place) {
    const RayHit hit =
        the<Physics>().ray(place + Vec2(0, above), {0, -1}, deepest, the<Layers>().mask("map"));
    return hit ? hit.point : place;
}

}  // namespace Game
