#pragma once
#include <cmath>

// Small value types for places, turns and colours. Lengths are world units, angles degrees, y points up.
// A vector that is not longer than 1e-5 has no direction: normalising it gives zero.
namespace engine {

constexpr float degreesToRadians = 0.01745329252f;
constexpr float radiansToDegrees = 57.29577951f;

struct Vec3;

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}
    constexpr explicit Vec2(const Vec3& v);

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
    constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(float k) { return *this = *this * k; }
    constexpr bool operator==(const Vec2&) const = default;

    float length() const { return std::sqrt(x * x + y * y); }
    Vec2 normalized() const {
        const float l = length();
        return l > 1e-5f ? *this / l : Vec2();
    }
    float degrees() const { return std::atan2(y, x) * radiansToDegrees; }  // counter-clockwise from the right
    // Turned counter-clockwise.
    Vec2 rotated(float degrees) const {
        const float c = std::cos(degrees * degreesToRadians), s = std::sin(degrees * degreesToRadians);
        return {x * c - y * s, x * s + y * c};
    }
};
constexpr Vec2 operator*(float k, Vec2 v) {
    return v * k;
}
constexpr float dot(Vec2 a, Vec2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr float cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}
inline float distance(Vec2 a, Vec2 b) {
    return (a - b).length();
}

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
    constexpr Vec3 operator/(float k) const { return {x / k, y / k, z / k}; }
    constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    constexpr Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec3&) const = default;

    float length() const { return std::sqrt(x * x + y * y + z * z); }
    Vec3 normalized() const {
        const float l = length();
        return l > 1e-5f ? *this / l : Vec3();
    }
};
constexpr Vec3 operator*(float k, Vec3 v) {
    return v * k;
}
inline float distance(Vec3 a, Vec3 b) {
    return (a - b).length();
}

constexpr Vec2::Vec2(const Vec3& v) : x(v.x), y(v.y) {}

// Red, green, blue and opacity, each 0 to 1, not multiplied by the opacity.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
};

template <class T> constexpr T mix(const T& from, const T& to, float part) {
    return from + (to - from) * part;
}
constexpr Color mix(const Color& f, const Color& t, float k) {
    return {f.r + (t.r - f.r) * k, f.g + (t.g - f.g) * k, f.b + (t.b - f.b) * k, f.a + (t.a - f.a) * k};
}

// The angle brought into -180 (excluded) to 180.
inline float wrappedDegrees(float degrees) {
    const float r = std::remainder(degrees, 360.0f);
    return r == -180.0f ? 180.0f : r;
}

}  // namespace engine
