#include "screens/showcase/Limb.h"

#include <algorithm>

namespace {

// The angle at one end of side `a`, between it and side `b`, in a triangle.
float angleBetween(float a, float b, float opposite) {
    const float cosine = (a * a + b * b - opposite * opposite) / std::max(2 * a * b, 1e-3f);
    return std::acos(std::clamp(cosine, -1.0f, 1.0f)) * radiansToDegrees;
}

void turnTowards(Object& bone, float degrees, float part) {
    const float now = wrappedDegrees(bone.localRotation().degrees());
    bone.setLocalRotation(Rotation::aboutZ(now + wrappedDegrees(degrees - now) * part));
}

}  // namespace

float degreesIn(const Object& space, const Object& object) {
    const Affine inner = space.affine().inverse() * object.affine();
    return inner.right.degrees();
}

void Limb::reach(const Object& space, float part) const {
    if (part <= 0) return;
    const float first = Vec2(lower->localPosition()).length();
    const Vec2 way = space.toOwn(target->position2()) - space.toOwn(upper->position2());
    const float far = std::clamp(way.length(), std::abs(first - length) + 0.1f, first + length - 0.1f);
    // A bone that is not turned points down.
    const float straight = way.degrees() + 90;
    const float upperTurn = straight + bend * angleBetween(first, far, length);
    const float lowerTurn = upperTurn - bend * (180 - angleBetween(first, length, far));
    turnTowards(*upper, upperTurn - degreesIn(space, *upper->parent()), part);
    turnTowards(*lower, lowerTurn - upperTurn, part);
}
