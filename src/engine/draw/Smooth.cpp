#include "engine/draw/Smooth.h"

#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float jump = 3;  // units in one step that nothing flies

// Turned on the way, not cut across, so that what spins keeps its size.
Vec2 between(Vec2 from, Vec2 to, float part) {
    const Vec2 straight = mix(from, to, part);
    return straight.normalized() * mix(from.length(), to.length(), part);
}

bool same(const Affine& a, const Affine& b) {
    return a.right == b.right && a.up == b.up && a.origin == b.origin;
}

}  // namespace

Affine Smooth::operator()(const Affine& now) {
    if (!the<Painter>().onWindow()) return now;
    const Clock& clock = the<Clock>();
    if (clock.frames() != _frame) follow(now, clock.frames() == _frame + 1, clock.steps() - _step);
    _frame = clock.frames();
    _step = clock.steps();
    if (_byFrames) return now;
    const auto sinceStep =
        static_cast<float>(clock.seconds() / static_cast<double>(Clock::step) - static_cast<double>(_step));
    const float part =
        std::clamp((static_cast<float>(_steps - 1) + sinceStep) / static_cast<float>(_steps), 0.0f, 1.0f);
    return {between(_from.right, _to.right, part), between(_from.up, _to.up, part),
            mix(_from.origin, _to.origin, part)};
}

void Smooth::follow(const Affine& now, bool seenBefore, long steps) {
    if (!seenBefore) {
        _from = now;
        _byFrames = false;
    } else if (steps > 0) {
        _from = _to;
        _steps = steps;
    } else {
        _byFrames = !same(now, _to);
        if (_byFrames) _from = now;
    }
    _to = now;
    const bool jumped = distance(_from.origin, _to.origin) > jump * static_cast<float>(_steps);
    const bool mirrored = _from.area() * _to.area() <= 0;
    if (jumped || mirrored) _from = now;
}

}  // namespace engine
