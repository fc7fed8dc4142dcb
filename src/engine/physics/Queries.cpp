#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_time_of_impact.h>

namespace engine {

namespace {

bool isLeaving(const Collider& c) {
    return c.isMarked() || c.object().isMarked();
}

bool passes(const Collider& c, const ContactFilter& filter) {
    if (isLeaving(c) || (c.isTrigger() && !filter.triggers)) return false;
    if (!filter.loose && c.body() && c.body()->type() == BodyType::dynamic) return false;
    return !filter.useMask || (filter.mask >> c.object().layer() & 1);
}

// A turn in its place, as the library wants to be told of one.
b2Sweep turnOf(const b2Body& body, float by) {
    const b2Vec2 place = body.GetPosition();
    return {{0, 0}, place, place, body.GetAngle(), body.GetAngle() + by, 0};
}

}  // namespace

RayHit Physics::ray(Vec2 from, Vec2 direction, float length, std::optional<uint32_t> layers) const {
    return ray(from, direction, length,
               {.useMask = true, .mask = layers ? *layers : the<Layers>().rayMask()});
}

RayHit Physics::ray(Vec2 from, Vec2 direction, float length, const ContactFilter& filter) const {
    _simulation->settle();
    RayHit nearest;
    const auto better = [&](const Collider& c, float distance) {
        if (!nearest) return true;
        if (distance != nearest.distance) return distance < nearest.distance;
        return numberOf(c) < numberOf(*nearest.collider);
    };

    // The library's rays pass through what they start in.
    const b2Vec2 start = engine::raw(from);
    eachNear(_simulation->world, {start, start}, [&](const b2Fixture& fixture) {
        Collider& c = colliderOf(fixture);
        if (passes(c, filter) && fixture.TestPoint(start) && better(c, 0)) nearest = {&c, from, {}, 0};
    });
    const Vec2 way = direction.normalized() * length;
    // The library ends the game over a ray without length, and far enough out, where a host can put things,
    // rounding makes it one.
    if (nearest || !(distance(from, from + way) > 1e-5f)) return nearest;

    struct Cast : b2RayCastCallback {
        explicit Cast(std::function<void(b2Fixture&, b2Vec2, b2Vec2, float)> hit) : hit(std::move(hit)) {}
        float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal,
                            float part) override {
            hit(*fixture, point, normal, part);
            return 1;
        }
        std::function<void(b2Fixture&, b2Vec2, b2Vec2, float)> hit;
    } cast([&](const b2Fixture& fixture, b2Vec2 point, b2Vec2 normal, float part) {
        Collider& c = colliderOf(fixture);
        if (passes(c, filter) && better(c, part * length))
            nearest = {&c, vec(point), vec(normal), part * length};
    });
    _simulation->world.RayCast(&cast, start, engine::raw(from + way));
    return nearest;
}

std::vector<Collider*> Physics::overlapping(const b2Shape& shape, const b2Transform& placed,
                                            const ContactFilter& filter, const b2Body* except) const {
    std::vector<Collider*> found;
    b2AABB bounds;
    shape.ComputeAABB(&bounds, placed, 0);
    eachNear(_simulation->world, bounds, [&](const b2Fixture& fixture) {
        Collider& c = colliderOf(fixture);
        if (fixture.GetBody() == except || !passes(c, filter)) return;
        if (b2TestOverlap(&shape, 0, fixture.GetShape(), 0, placed, fixture.GetBody()->GetTransform()))
            found.push_back(&c);
    });
    return found;
}

std::vector<Collider*> Physics::inOrder(std::vector<Collider*> found) {
    std::sort(found.begin(), found.end(),
              [](const Collider* a, const Collider* b) { return numberOf(*a) < numberOf(*b); });
    found.erase(std::unique(found.begin(), found.end()), found.end());
    return found;
}

std::vector<Collider*> Physics::overlapping(const Collider& collider, const ContactFilter& filter) const {
    _simulation->settle();
    std::vector<Collider*> found;
    if (!collider._state) return found;
    for (const b2Fixture* f : collider._state->fixtures)
        for (Collider* c : overlapping(*f->GetShape(), f->GetBody()->GetTransform(), filter, f->GetBody()))
            found.push_back(c);
    return inOrder(std::move(found));
}

std::vector<Collider*> Physics::inCircle(Vec2 center, float radius, const ContactFilter& filter) const {
    _simulation->settle();
    b2CircleShape circle;
    circle.m_radius = std::max(radius, 0.0f);
    return inOrder(overlapping(circle, b2Transform(engine::raw(center), b2Rot(0)), filter, nullptr));
}

float Physics::turnUntilTouch(const Body& body, float degrees, const ContactFilter& filter) const {
    _simulation->settle();
    b2TOIInput input;
    input.tMax = 1;
    const b2Body* raw = body.raw();
    if (!raw) return degrees;
    input.sweepA = turnOf(*raw, degrees * degreesToRadians);
    for (const b2Fixture* own = raw->GetFixtureList(); own; own = own->GetNext()) {
        if (own->IsSensor()) continue;
        b2AABB near;
        own->GetShape()->ComputeAABB(&near, raw->GetTransform(), 0);
        const float reach = (near.GetCenter() - raw->GetPosition()).Length() + near.GetExtents().Length();
        near = {raw->GetPosition() - b2Vec2(reach, reach), raw->GetPosition() + b2Vec2(reach, reach)};
        input.proxyA.Set(own->GetShape(), 0);
        eachNear(_simulation->world, near, [&](const b2Fixture& other) {
            if (other.GetBody() == raw || !passes(colliderOf(other), filter)) return;
            input.sweepB = turnOf(*other.GetBody(), 0);
            for (int piece = 0; piece < other.GetShape()->GetChildCount(); ++piece) {
                input.proxyB.Set(other.GetShape(), piece);
                b2TOIOutput met;
                b2TimeOfImpact(&met, &input);
                if (met.state != b2TOIOutput::e_separated) input.tMax = met.t;
            }
        });
    }
    return degrees * input.tMax;
}

uint64_t Physics::numberOf(const Collider& c) {
    return c._state->number;
}

}  // namespace engine
