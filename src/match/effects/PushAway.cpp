#include "match/effects/PushAway.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
const Registered<PushAway> registered("PushAway");
}

void PushAway::triggerStay(Collider& other) {
    Body* body = other.body();
    if (!body || body->type() != BodyType::dynamic) return;
    if (!(colliderMask >> other.object().layer() & 1)) return;
    const Vec2 way = _along ? object().right() : (body->position() - object().position2()).normalized();
    body->addForce(way * (_acceleration * body->mass()));
}
