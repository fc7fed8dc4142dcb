#include "engine/base/Random.h"

namespace engine {

void Random::seed(uint64_t seed) {
    _state = seed + 0x9E3779B97F4A7C15ull;
}

uint32_t Random::next() {  // splitmix64
    uint64_t z = (_state += 0x9E3779B97F4A7C15ull);
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ull;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EBull;
    return static_cast<uint32_t>((z ^ (z >> 31)) >> 32);
}

int Random::range(int from, int to) {
    if (to <= from) return from;
    const auto span = static_cast<uint64_t>(static_cast<int64_t>(to) - from);
    return static_cast<int>(from + static_cast<int64_t>(next() * span >> 32));
}

float Random::range(float from, float to) {
    return from + (to - from) * part();
}

Vec2 Random::inCircle() {
    for (;;) {
        const float x = range(-1.0f, 1.0f), y = range(-1.0f, 1.0f);
        if (x * x + y * y <= 1) return {x, y};
    }
}

Vec3 Random::inSphere() {
    for (;;) {
        const float x = range(-1.0f, 1.0f), y = range(-1.0f, 1.0f), z = range(-1.0f, 1.0f);
        if (x * x + y * y + z * z <= 1) return {x, y, z};
    }
}

Rotation Random::rotation() {
    constexpr float turn = 6.28318530718f;
    const float u = part(), a = part() * turn, b = part() * turn;
    const float p = std::sqrt(1 - u), q = std::sqrt(u);
    return {p * std::sin(a), p * std::cos(a), q * std::sin(b), q * std::cos(b)};
}

}  // namespace engine
