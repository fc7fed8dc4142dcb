/*
 * Moves jointed groups over long ways outside the solver, stopping and sliding at walls.
 * shiftGroups picks the groups from the moving bodies. shift then goes up to three straight
 * pieces, each as long as nearestObstacle allows after meet has swept the group's solid fixtures
 * against non-dynamic ones near their path. Afterwards each member's move is either finished or
 * has its target carried along, which later rounds of the same loop already see.
 */
#include "engine/physics/GroupShift.h"

#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/JointedGroup.h"
#include "engine/physics/PassedTriggers.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_distance.h>
#include <box2d/b2_time_of_impact.h>

namespace engine {

namespace {

constexpr float farAlone = 8;  // units a step; the solver can't do more
// When all bodies of a group want the same, and would only pile up at a wall.
constexpr float farTogether = 2;
constexpr int slides = 3;

b2Vec2 wayToGo(const Presence& p) {
    return p.isDynamic() ? p.move.wayToGo(*p.raw) : b2Vec2(0, 0);
}

struct Obstacle {
    float part = 1;  // of the way that is free
    b2Vec2 normal{0, 0};
};

// A straight slide without a turn, so both angles are the same. The library sweeps the centre of
// mass, so the way is added to that and not to the body's position.
b2Sweep sweepOf(const b2Body& body, b2Vec2 way) {
    b2Sweep sweep;
    sweep.localCenter = body.GetLocalCenter();
    sweep.c0 = body.GetWorldCenter();
    sweep.c = sweep.c0 + way;
    sweep.a0 = sweep.a = body.GetAngle();
    sweep.alpha0 = 0;
    return sweep;
}

// How far `moving` gets before it meets `wall`. What it only leaves or slides along is no obstacle.
void meet(const b2Fixture& moving, const b2Fixture& wall, b2Vec2 way, Obstacle& nearest) {
    b2TOIInput input;
    input.proxyA.Set(wall.GetShape(), 0);
    input.proxyB.Set(moving.GetShape(), 0);
    input.sweepA = sweepOf(*wall.GetBody(), {0, 0});
    input.sweepB = sweepOf(*moving.GetBody(), way);
    input.tMax = 1;
    b2TOIOutput output;
    b2TimeOfImpact(&output, &input);
    // With `tMax` at 1, `t` is the part of the way that is free, and only a hit earlier than the
    // nearest so far matters.
    if (output.state == b2TOIOutput::e_separated || output.t >= nearest.part) return;

    b2Vec2 normal{0, 0};
    if (output.state == b2TOIOutput::e_overlapped) {
        b2WorldManifold points;
        if (touchPoints(wall, moving, points) > 0) normal = points.normal;
    } else {
        b2DistanceInput apart;
        apart.proxyA = input.proxyA;
        apart.proxyB = input.proxyB;
        apart.transformA = wall.GetBody()->GetTransform();
        input.sweepB.GetTransform(&apart.transformB, output.t);
        // At the moment of touch the cores, without their radii, still lie apart, so their closest
        // points give a direction from wall to body.
        apart.useRadii = false;
        b2SimplexCache cache;
        cache.count = 0;
        b2DistanceOutput closest;
        b2Distance(&closest, &cache, &apart);
        normal = closest.pointB - closest.pointA;
        normal.Normalize();
    }
    // For a way of (10, 0), a floor's normal (0, 1) gives 0 and is passed over; a wall's normal
    // (-1, 0) gives -10 and counts. An overlap without contact points leaves a zero normal and is
    // passed over too.
    if (b2Dot(normal, way) > -1e-4f * way.Length()) return;
    nearest = {output.state == b2TOIOutput::e_overlapped ? 0 : output.t, normal};
}

Obstacle nearestObstacle(const JointedGroup& group, b2Vec2 way) {
    Simulation& simulation = group.members().front()->simulation;
    Obstacle nearest;
    for (const Presence* p : group.members())
        for (const b2Fixture* f = p->raw->GetFixtureList(); f; f = f->GetNext()) {
            if (f->IsSensor()) continue;
            b2Transform there = p->raw->GetTransform();
            // The move doesn't turn, so the box around the first and last bounds covers all
            // between.
            b2AABB bounds = boundsOf(*f, there);
            there.p += way;
            bounds.Combine(boundsOf(*f, there));
            eachNear(simulation.world, bounds, [&](const b2Fixture& wall) {
                if (wall.IsSensor() || wall.GetBody()->GetType() == b2_dynamicBody) return;
                if (simulation.contacts.meet(*f, wall)) meet(*f, wall, way, nearest);
            });
        }
    return nearest;
}

// Moves the group as far along the way as walls allow, and answers how far it got.
b2Vec2 shift(JointedGroup& group, b2Vec2 way) {
    b2Vec2 moved{0, 0};
    for (int i = 0; i < slides && way.Length() > 0.01f; ++i) {
        const Obstacle obstacle = nearestObstacle(group, way);
        const b2Vec2 free = obstacle.part * way;
        std::vector<b2Transform> from;
        for (const Presence* p : group.members()) from.push_back(p->raw->GetTransform());
        group.shift(free);
        for (size_t k = 0; k < from.size(); ++k) tellPassed(*group.members()[k], from[k]);
        moved += free;
        way -= free;
        // With (6, -4) to go and a floor met halfway, (3, -2) is done and (3, -2) left; taking out
        // the part along the normal (0, 1) leaves (3, 0) for the next round.
        way -= b2Dot(way, obstacle.normal) * obstacle.normal;
    }
    return moved;
}

}  // namespace

void shiftGroups(Simulation& simulation) {
    for (size_t i = 0; i < simulation.moving.size(); ++i) {
        Presence& p = *simulation.moving[i];
        const b2Vec2 way = wayToGo(p);
        if (way.Length() <= farTogether) continue;
        JointedGroup group(p);
        const auto wantsTheSame = [&](const Presence* m) {
            return (wayToGo(*m) - way).Length() < 0.1f * way.Length();
        };
        const std::vector<Presence*>& members = group.members();
        const bool together = members.size() > 1 && std::all_of(members.begin(), members.end(), wantsTheSame);
        // The solver does what it can for these.
        if (group.isHeld() || (!together && way.Length() <= farAlone)) continue;
        std::vector<bool> done;
        // Asked before the shift, because the way to go changes as the body moves.
        for (const Presence* m : members) done.push_back(wantsTheSame(m));
        const b2Vec2 moved = shift(group, way);
        for (size_t k = 0; k < members.size(); ++k) members[k]->move.wasShifted(done[k], moved);
    }
}

}  // namespace engine
