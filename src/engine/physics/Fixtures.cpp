/*
 * Answers geometric questions about fixtures by handing their shapes and transforms to Box2D's
 * collision functions: overlap, bounds, contact points, and whether a joint forbids contact.
 * Nothing here changes a body or waits for a step, so a pose can be tried out before anything is
 * moved there.
 */
#include "engine/physics/Fixtures.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_joint.h>
#include <box2d/b2_polygon_shape.h>

namespace engine {

bool overlap(const b2Fixture& a, const b2Transform& placed, const b2Fixture& b) {
    return b2TestOverlap(a.GetShape(), 0, b.GetShape(), 0, placed, b.GetBody()->GetTransform());
}

bool overlap(const b2Fixture& a, const b2Fixture& b) {
    return overlap(a, a.GetBody()->GetTransform(), b);
}

b2AABB boundsOf(const b2Fixture& fixture, const b2Transform& placed) {
    b2AABB bounds;
    fixture.GetShape()->ComputeAABB(&bounds, placed, 0);
    return bounds;
}

// The normal points from `a` to `b`, and is filled in only when the count is above 0. Whatever
// isn't a circle is cast to a polygon, so edges and chains must not come here.
int touchPoints(const b2Fixture& a, const b2Fixture& b, b2WorldManifold& points) {
    const b2Transform &atA = a.GetBody()->GetTransform(), &atB = b.GetBody()->GetTransform();
    const bool roundA = a.GetType() == b2Shape::e_circle, roundB = b.GetType() == b2Shape::e_circle;
    if (roundA && !roundB) {  // the library knows this pair in one order only
        const int count = touchPoints(b, a, points);
        points.normal = -points.normal;
        return count;
    }
    b2Manifold touch;
    touch.pointCount = 0;
    if (roundA)
        b2CollideCircles(&touch, static_cast<const b2CircleShape*>(a.GetShape()), atA,
                         static_cast<const b2CircleShape*>(b.GetShape()), atB);
    else if (roundB)
        b2CollidePolygonAndCircle(&touch, static_cast<const b2PolygonShape*>(a.GetShape()), atA,
                                  static_cast<const b2CircleShape*>(b.GetShape()), atB);
    else
        b2CollidePolygons(&touch, static_cast<const b2PolygonShape*>(a.GetShape()), atA,
                          static_cast<const b2PolygonShape*>(b.GetShape()), atB);
    points.Initialize(&touch, atA, a.GetShape()->m_radius, atB, b.GetShape()->m_radius);
    return touch.pointCount;
}

bool joinedApart(const b2Body& a, const b2Body& b) {
    // Two bodies can share several joints, and one that forbids contact is enough.
    for (const b2JointEdge* e = a.GetJointList(); e; e = e->next)
        if (e->other == &b && !e->joint->GetCollideConnected()) return true;
    return false;
}

}  // namespace engine
