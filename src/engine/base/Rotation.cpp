#include "engine/base/Rotation.h"

#include <algorithm>

namespace engine {

namespace {
float positive(float degrees) {
    const float r = std::fmod(degrees, 360.0f);
    return r < 0 ? r + 360.0f : r;
}
}  // namespace

Rotation Rotation::aboutZ(float degrees) {
    // Wrapped, so that w is never negative and z tells the side.
    const float half = wrappedDegrees(degrees) * degreesToRadians / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

Rotation Rotation::euler(Vec3 degrees) {
    const float hx = degrees.x * degreesToRadians / 2, hy = degrees.y * degreesToRadians / 2;
    const Rotation aboutX{std::sin(hx), 0, 0, std::cos(hx)}, aboutY{0, std::sin(hy), 0, std::cos(hy)};
    return aboutY * aboutX * aboutZ(degrees.z);
}

Vec3 Rotation::euler() const {
    const float sinX = 2 * (w * x - y * z);
    if (std::fabs(sinX) > 0.99999f)  // looking straight up or down: y and z turn about the same axis
        return {positive(std::copysign(90.0f, sinX)), positive(2 * std::atan2(y, w) * radiansToDegrees), 0};
    return {positive(std::asin(sinX) * radiansToDegrees),
            positive(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)) * radiansToDegrees),
            positive(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)) * radiansToDegrees)};
}

float Rotation::degrees() const {
    if (x == 0 && y == 0) return positive(2 * std::atan2(z, w) * radiansToDegrees);
    return euler().z;
}

Rotation Rotation::withDegrees(float degrees) const {
    if (x == 0 && y == 0) return aboutZ(degrees);
    const Vec3 now = euler();
    return euler({now.x, now.y, degrees});
}

Rotation Rotation::operator*(const Rotation& o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
            w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vec3 Rotation::operator*(Vec3 v) const {
    const Vec3 t{2 * (y * v.z - z * v.y), 2 * (z * v.x - x * v.z), 2 * (x * v.y - y * v.x)};
    return {v.x + w * t.x + y * t.z - z * t.y, v.y + w * t.y + z * t.x - x * t.z,
            v.z + w * t.z + x * t.y - y * t.x};
}

Rotation mix(const Rotation& from, const Rotation& to, float part) {
    const float cosine = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
    const float angle = std::acos(std::min(1.0f, std::fabs(cosine)));
    float a = 1 - part, b = std::copysign(part, cosine);
    if (angle > 1e-3f) {
        a = std::sin(a * angle) / std::sin(angle);
        b = std::sin(b * angle) / std::sin(angle);
    }
    Rotation r{a * from.x + b * to.x, a * from.y + b * to.y, a * from.z + b * to.z, a * from.w + b * to.w};
    const float length = std::copysign(std::sqrt(r.x * r.x + r.y * r.y + r.z * r.z + r.w * r.w), r.w);
    return {r.x / length, r.y / length, r.z / length, r.w / length};
}

Affine Affine::inverse() const {
    const float a = area();
    if (a == 0) return {{0, 0}, {0, 0}, {0, 0}};
    const Vec2 r{up.y / a, -right.y / a}, u{-up.x / a, right.x / a};
    return {r, u, -(r * origin.x + u * origin.y)};
}

}  // namespace engine
