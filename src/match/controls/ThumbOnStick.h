#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

// What a thumb means that pushes a stick. It goes in strokes, from one aim to the next, and comes back to its
// middle before it lifts. So if its last stroke has led there, it has aimed where that began. Its middle is
// the ring's, or where it came down.
class ThumbOnStick {
public:
    static constexpr float slight = 0.12f * IJoystick::full, firm = 0.4f * IJoystick::full;

    // In each frame while it is down: how it pushes the knob, and where it is, counted from where it came
    // down, in the same measure.
    void follow(Vec2 pushed, Vec2 place) {
        const bool hasRested = rests(), isInMiddle = pushed.length() < firm || place.length() < firm;
        const bool moves = distance(place, _trail) > slight;  // trembling is neither a stroke nor a push
        _pushed = pushed.length() < slight ? Vec2() : pushed;
        if (moves) moveOn(place, hasRested);
        if (hasRested || (moves && _pushed != Vec2())) _aim = _pushed;
        _isBack = _before != Vec2() && (_pushed == Vec2() || (isInMiddle && !rests()));
    }

    // How he is steered. On its way through the middle a thumb pushes nothing for a moment, and he walks on;
    // if it stays there, he stands.
    Vec2 steers() const { return _pushed != Vec2() || rests() ? _pushed : aim(); }

    // Where he has aimed, if it lifts now.
    Vec2 aim() const { return _isBack ? _before : _aim; }

private:
    // Who stays where he is means it, even in the middle.
    bool rests() const {
        constexpr double moment = 0.1;  // seconds
        return the<Clock>().unscaledSeconds() - _moved > moment;
    }

    // In the same stroke, or in a new one.
    void moveOn(Vec2 place, bool hasRested) {
        constexpr float sameWay = 0.6f;  // cosine; no hand goes quite straight
        const Vec2 heading = (place - _trail).normalized();
        if (hasRested || dot(heading, (_trail - _start).normalized()) < sameWay) {
            _before = _aim;
            _start = _trail;
        }
        _trail = place - heading * (0.95f * slight);
        _moved = the<Clock>().unscaledSeconds();
    }

    Vec2 _pushed;        // now
    Vec2 _before, _aim;  // where its stroke began, and has led
    bool _isBack = false;
    Vec2 _start;         // of its stroke
    Vec2 _trail;         // a little behind it
    double _moved = -1;  // in real seconds
};
