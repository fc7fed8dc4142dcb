#pragma once
#include "engine/base/Rotation.h"

#include <vector>

class b2Shape;
class b2CircleShape;
class b2PolygonShape;

namespace engine {

// One convex outline or circle; a collider of several is still one collider.
struct ColliderPiece {
    std::vector<Vec2> corners;  // at most 8, in the object's own units; empty for a circle
    Vec2 center;
    float radius = 0;
};

// Gives the library's shape of a piece that `frame` turns, scales and mirrors, in one of the two places
// offered for it. Nothing when it comes out too small or without area, which the library can't stand.
const b2Shape* shapeOf(const ColliderPiece& piece, const Affine& frame, b2PolygonShape& polygon,
                       b2CircleShape& circle);

// Cuts an outline without holes, given in either direction, into convex parts of at most 8 corners.
std::vector<std::vector<Vec2>> convexParts(std::vector<Vec2> outline);

}  // namespace engine
