#pragma once
#include "engine/base/Vec.h"

namespace engine {

// A turn in space, as a unit quaternion. Things live in the x-y plane, but half turns about x or y are the
// usual way to mirror them, so a turn about z alone would not do.
// Euler angles are in degrees and turn about z first, then x, then y.
struct Rotation {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Rotation&) const = default;

    static Rotation aboutZ(float degrees);
    static Rotation euler(Vec3 degrees);

    Vec3 euler() const;     // each 0 to 360
    float degrees() const;  // the turn about z alone, 0 to 360
    // The same half turns with another turn about z.
    Rotation withDegrees(float degrees) const;

    Rotation operator*(const Rotation& inner) const;
    Vec3 operator*(Vec3 v) const;
    Rotation inverse() const { return {-x, -y, -z, w}; }
};

// Part of the shortest way from one turn to another.
Rotation mix(const Rotation& from, const Rotation& to, float part);

// Where a drawing or a collider lands in the x-y plane: turned, scaled, mirrored and shifted.
struct Affine {
    Vec2 right{1, 0}, up{0, 1}, origin;

    Vec2 operator*(Vec2 p) const { return right * p.x + up * p.y + origin; }
    Vec2 direction(Vec2 d) const { return right * d.x + up * d.y; }
    Affine operator*(const Affine& inner) const {
        return {direction(inner.right), direction(inner.up), *this * inner.origin};
    }
    float area() const { return cross(right, up); }
    Affine inverse() const;  // of something without area: zero everywhere
};

}  // namespace engine
