#include "match/fighter/GroundShadow.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"

namespace {
const Registered<GroundShadow> registered("GroundShadow");
}

void GroundShadow::describe(Fields& f) {
    Drawn::describe(f);
    f("picture", _picture)("strength", _strength)("height", _height);
}

void GroundShadow::drawEdge(Painter& painter) {
    const RayHit ground =
        the<Physics>().ray(object().position2(), {0, -1}, _height, the<Layers>().mask("map"));
    if (!ground || !_picture) return;
    Affine place;
    place.origin = ground.point;
    painter.picture(*_picture, place,
                    {.tint = Color().withAlpha(_strength * (1 - ground.distance / _height))});
}
