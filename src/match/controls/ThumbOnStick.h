#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

// What a thumb means that pushes a stick. It goes in strokes, from one aim to the next, and comes back to its middle before it lifts. So if its
// last stroke has led there, it has aimed where that began. Its middle is the ring's, or where it came down.
class ThumbOnStick {
public:
    static constexpr float slight = 0.12f * IJoystick::full, firm = 0.4f * IJoystick::full;

    // Asked in each frame while it is down, with how it pushes, and where it is, counted from where it came down, in the same measure. Answers
    // how it steers, since who turns round doesn't wait for his aim, and who stays in the middle stands.
    Vec2 meant(Vec2 pushed, Vec2 place) {
        const bool hasRested = rests(), moves = distance(place, _trail) > slight;  // trembling is no stroke
        if (moves) follow(place, hasRested);
        if (moves || hasRested) _aim = pushed;
        const bool isPushed = pushed.length() >= slight,
                   isInMiddle = pushed.length() < firm || place.length() < firm;
        _isBack = _before != Vec2() && (!isPushed || (isInMiddle && !rests()));
        if (isPushed) return pushed;
        return rests() ? Vec2() : aim();
    }

    // Where he has aimed when it lifts.
    Vec2 aim() const { return _isBack ? _before : _aim; }

private:
    // Who stays where he is means it, even in the middle.
    bool rests() const {
        constexpr double moment = 0.1;  // seconds
        return the<Clock>().unscaledSeconds() - _moved > moment;
    }

    void follow(Vec2 place, bool hasRested) {
        constexpr float sameWay = 0.6f;  // cosine; no hand goes quite straight
        const Vec2 heading = (place - _trail).normalized();
        if (hasRested || dot(heading, (_trail - _start).normalized()) < sameWay) {
            _before = _aim;
            _start = _trail;
        }
        _trail = place - heading * (0.95f * slight);
        _moved = the<Clock>().unscaledSeconds();
    }

    Vec2 _before, _aim;  // where its stroke began, and has led
    bool _isBack = false;
    Vec2 _start;         // of its stroke
    Vec2 _trail;         // a little behind it
    double _moved = -1;  // in real seconds
};
