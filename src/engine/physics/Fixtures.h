#pragma once
#include "engine/physics/Collider.h"

#include <box2d/b2_body.h>
#include <box2d/b2_collision.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>
#include <box2d/b2_world_callbacks.h>

// Small questions to the library's fixtures.
namespace engine {

inline Collider& colliderOf(const b2Fixture& fixture) {
    return *reinterpret_cast<Collider*>(const_cast<b2Fixture&>(fixture).GetUserData().pointer);
}

bool overlap(const b2Fixture& a, const b2Fixture& b);
bool overlap(const b2Fixture& a, const b2Transform& placed, const b2Fixture& b);
b2AABB boundsOf(const b2Fixture& fixture, const b2Transform& placed);
// Where two solid fixtures touch, as the library would find it; answers how many points there are.
int touchPoints(const b2Fixture& a, const b2Fixture& b, b2WorldManifold& points);
// Whether a joint keeps two bodies from touching each other.
bool joinedApart(const b2Body& a, const b2Body& b);

// Calls `visit` with every fixture whose bounds meet these, and some nearby.
template <class Visit> void eachNear(const b2World& world, const b2AABB& bounds, Visit visit) {
    struct Query : b2QueryCallback {
        explicit Query(Visit& visit) : visit(visit) {}
        bool ReportFixture(b2Fixture* fixture) override {
            visit(*fixture);
            return true;
        }
        Visit& visit;
    } query(visit);
    world.QueryAABB(&query, bounds);
}

}  // namespace engine
