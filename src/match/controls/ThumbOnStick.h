#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

// What a thumb means that pushes a stick. It comes back to the middle before it lifts, and as the ring has come along, often to the other
// side of it.
class ThumbOnStick {
public:
    static constexpr float firm = 0.4f * IJoystick::full;

    // Asked in each frame while it is down. Coming back doesn't count, but a firm push to another side does at once.
    Vec2 meant(Vec2 pushed) {
        constexpr double comingBack = 0.1;  // seconds
        const double now = the<Clock>().unscaledSeconds();
        if (pushed.length() >= firm) _wasFirm = now;
        else if (now - _wasFirm < comingBack) return _meant;
        if (dot(pushed, _meant) < 0) {
            _before = _meant;
            _turned = now;
        }
        return _meant = pushed;
    }

    // Where he has aimed when it lifts. Who turns round and lifts in the same moment has only come back from far.
    Vec2 aim() const {
        constexpr double moment = 0.06;  // seconds
        return the<Clock>().unscaledSeconds() - _turned < moment ? _before : _meant;
    }

private:
    Vec2 _meant, _before;
    double _wasFirm = -1, _turned = -1;  // in real seconds
};
