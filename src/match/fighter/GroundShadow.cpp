#include "match/fighter/GroundShadow.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"

namespace {
const Registered<GroundShadow> registered("GroundShadow");
constexpr float height = 8;  // units above the ground at which it is gone
}  // namespace

void GroundShadow::describe(Fields& f) {
    Drawn::describe(f);
    f("picture", _picture)("strength", _strength);
}

void GroundShadow::drawEdge(Painter& painter) {
    const RayHit ground = the<Physics>().ray(place().origin, {0, -1}, height, the<Layers>().mask("map"));
    if (!ground || !_picture) return;
    Affine place;
    place.origin = ground.point;
    painter.picture(*_picture, place,
                    {.tint = Color().withAlpha(_strength * (1 - ground.distance / height))});
}
