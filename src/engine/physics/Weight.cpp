#include "engine/physics/Weight.h"

#include "engine/physics/Body.h"
#include "engine/physics/Fixtures.h"

#include <algorithm>
#include <box2d/b2_revolute_joint.h>
#include <box2d/b2_wheel_joint.h>

namespace engine {

namespace {
constexpr float radiusWithoutShape = 0.05f;  // a small disc takes the place of missing shapes
}

bool weigh(b2Body& body, float mass) {
    b2MassData total{0, {0, 0}, 0};
    for (const bool triggers : {false, true}) {  // triggers weigh only where there is nothing else
        for (b2Fixture* f = body.GetFixtureList(); f; f = f->GetNext()) {
            if (f->IsSensor() != triggers) continue;
            b2MassData part;
            f->GetShape()->ComputeMass(&part, colliderOf(*f).weightPerArea());
            total.mass += part.mass;
            total.center += part.mass * part.center;
            total.I += part.I;
        }
        if (total.mass > 0) break;
    }
    if (total.mass > 0 && std::isfinite(total.I)) total.center *= 1 / total.mass;
    else total = {1, {0, 0}, radiusWithoutShape * radiusWithoutShape / 2};
    const float factor = mass > 0 ? mass / total.mass : 1;
    total.mass *= factor;
    total.I *= factor;
    // Rounding must not leave a body without inertia.
    const float aroundOrigin = total.mass * b2Dot(total.center, total.center);
    total.I = std::max(total.I, aroundOrigin * 1.000001f + 1e-9f);
    const b2Vec2 before = body.GetLocalCenter();
    body.SetMassData(&total);
    return !(before == body.GetLocalCenter());
}

void Pin::set(b2Body& body, b2Body& ground, int frozen) {
    b2World& world = *body.GetWorld();
    if (_joint) world.DestroyJoint(_joint);
    _joint = nullptr;
    if (body.GetType() != b2_dynamicBody || !(frozen & Freeze::position)) return;
    b2Vec2 velocity = body.GetLinearVelocity();
    if (frozen & Freeze::x) velocity.x = 0;
    if (frozen & Freeze::y) velocity.y = 0;
    body.SetLinearVelocity(velocity);
    const auto make = [&](auto definition) {
        definition.bodyA = &ground;
        definition.bodyB = &body;
        definition.localAnchorA = body.GetWorldCenter();
        definition.localAnchorB = body.GetLocalCenter();
        definition.collideConnected = true;
        _joint = world.CreateJoint(&definition);
    };
    if ((frozen & Freeze::position) == Freeze::position) return make(b2RevoluteJointDef());
    b2WheelJointDef track;
    track.localAxisA = frozen & Freeze::x ? b2Vec2(0, 1) : b2Vec2(1, 0);
    make(track);
}

}  // namespace engine
