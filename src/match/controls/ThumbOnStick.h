#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

#include <algorithm>

// What a thumb means that pushes a stick. It comes back to where it came down before it lifts, and as the ring has come along, it pushes to
// the other side there. So on its way back it doesn't aim at that, until it goes out again or rests.
class ThumbOnStick {
public:
    static constexpr float slight = 0.2f * IJoystick::full, firm = 0.4f * IJoystick::full;

    // Asked in each frame while it is down, with how it pushes, and how far it is from where it came down, in the same measure. Answers how it
    // steers, since who turns round doesn't wait for his aim.
    Vec2 meant(Vec2 pushed, float reach) {
        const bool isNewAim = pushed.length() >= firm && dot(pushed, _aim) > 0;
        if (!comesBack(reach) || isNewAim) _aim = pushed;
        return pushed.length() < slight ? _aim : pushed;
    }

    // Where he has aimed when it lifts.
    Vec2 aim() const { return _aim; }

private:
    bool comesBack(float reach) {
        constexpr double rest = 0.12;  // seconds
        const double now = the<Clock>().unscaledSeconds();
        if (reach + slight < _reach) _cameNearer = now;
        _reach = std::clamp(_reach, reach, reach + slight);
        return reach < _reach && now - _cameNearer < rest;
    }

    Vec2 _aim;
    float _reach = 0;         // how far it was, give or take a little
    double _cameNearer = -1;  // in real seconds
};
