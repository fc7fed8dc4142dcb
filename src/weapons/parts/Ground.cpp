#include "weapons/parts/Ground.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/prelude.h"

namespace Game {

namespace {
constexpr float deepest = 20, above = 0.2f;  // units
constexpr float hipsOverSoles = 1.55f, hipsToCrown = 1.95f;
}  // namespace

Vec2 groundBelow(Vec2 place) {
    const RayHit hit =
        the<Physics>().ray(place + Vec2(0, above), {0, -1}, deepest, the<Layers>().mask("map"));
    return hit ? hit.point : place;
}

Vec2 roomToStand(Vec2 hips) {
    const uint32_t map = the<Layers>().mask("map");
    if (const RayHit ceiling = the<Physics>().ray(hips, {0, 1}, hipsToCrown, map))
        hips.y = ceiling.point.y - hipsToCrown;
    if (const RayHit floor = the<Physics>().ray(hips, {0, -1}, hipsOverSoles, map))
        hips.y = floor.point.y + hipsOverSoles;
    return hips;
}

}  // namespace Game
