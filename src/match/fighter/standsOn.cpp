#include "match/fighter/standsOn.h"

#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/prelude.h"

bool isGround(const Object& object) {
    return object.hasTag("sol") || object.hasTag("rebond");
}

RayHit standsOn(const Body& hips) {
    constexpr float legs = 1.8f;  // units, at most
    return the<Physics>().ray(hips.position(), {0, -1}, legs, the<Layers>().mask("map"));
}
