#include "engine/draw/Smooth.h"

#include "engine/time/Clock.h"

#include <algorithm>
#include <unordered_map>

namespace engine {

namespace {

constexpr float jump = 3;  // units in one step that nothing flies

// Turned on the way, not cut across, so that what spins keeps its size.
Vec2 between(Vec2 from, Vec2 to, float part) {
    const Vec2 straight = mix(from, to, part);
    return straight.normalized() * mix(from.length(), to.length(), part);
}

}  // namespace

Affine Smooth::operator()(const Affine& now) {
    if (!the<Painter>().onWindow()) return now;
    const Clock& clock = the<Clock>();
    if (clock.frames() != _frame) follow(now, clock.frames() == _frame + 1, clock.steps() - _step);
    _frame = clock.frames();
    _step = clock.steps();
    if (!isBetweenSteps()) return now;
    const auto sinceStep =
        static_cast<float>(clock.seconds() / static_cast<double>(Clock::step) - static_cast<double>(_step));
    const float part =
        std::clamp((static_cast<float>(_steps - 1) + sinceStep) / static_cast<float>(_steps), 0.0f, 1.0f);
    const Vec2 place = mix(_from.origin, _to.origin, part);
    if (_turnsByFrames) return {now.right, now.up, place};
    return {between(_from.right, _to.right, part), between(_from.up, _to.up, part), place};
}

class Smooth::Places {
public:
    const Affine& of(const Object& object) {
        const long frame = the<Clock>().frames();
        if (frame >= _nextTidy) tidy(frame);
        Place& place = _all[object.number()];
        // What was hidden meanwhile, in a pool, has not come here by a way that could be shown.
        if (place.timesHidden != object.timesHidden()) place = {.timesHidden = object.timesHidden()};
        if (std::exchange(place.frame, frame) != frame) place.shown = find(object, place.smooth);
        return place.shown;
    }

private:
    struct Place {
        Smooth smooth{};
        Affine shown{};
        long frame = -1;
        uint32_t timesHidden = 0;
    };
    // What it hangs on is asked in every picture, or that would start anew.
    Affine find(const Object& object, Smooth& smooth) {
        const Affine &now = object.affine(), shown = smooth(now);
        const Object* parent = object.parent();
        if (!parent) return shown;
        const Affine& carrier = of(*parent);
        if (smooth.isBetweenSteps() && !smooth._turnsByFrames) return shown;
        const Affine along = carrier * (parent->affine().inverse() * now);
        return {along.right, along.up, smooth.isBetweenSteps() ? shown.origin : along.origin};
    }
    void tidy(long frame) {
        std::erase_if(_all, [frame](const auto& it) { return it.second.frame < frame - 1; });
        _nextTidy = frame + 1000;
    }

    std::unordered_map<uint64_t, Place> _all;  // by the objects' numbers
    long _nextTidy = 0;
};

Affine Smooth::placeOf(const Object& object) {
    return the<Painter>().onWindow() ? the<Places>().of(object) : object.affine();
}

void Smooth::follow(const Affine& now, bool seenBefore, long steps) {
    if (!seenBefore) {
        _from = now;
        _steps = 0;
        _byFrames = _turnsByFrames = false;
    } else if (steps > 0) {
        _from = _to;
        _steps = steps;
    } else {
        const bool moved = std::exchange(_byFrames, now.origin != _to.origin);
        _turnsByFrames = now.right != _to.right || now.up != _to.up;
        if (_byFrames || moved) _from = now;  // what has just arrived isn't shown on its way once more
    }
    _to = now;
    const bool jumped = distance(_from.origin, _to.origin) > jump * static_cast<float>(_steps);
    const bool mirrored = _from.area() * _to.area() <= 0;
    if (!jumped && !mirrored) return;
    _from = now;
    _steps = 0;
}

}  // namespace engine
