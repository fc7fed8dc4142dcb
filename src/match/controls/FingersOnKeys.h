#pragma once
#include "engine/prelude.h"

// What the keys that push a stick mean. Two fingers never come up in the same moment, and who turns round
// hasn't let go. So fewer keys than before count only when they have stayed like that for a moment; whatever
// else they change to counts at once.
class FingersOnKeys {
public:
    // Asked in each frame with what the held keys push.
    Vec2 meant(Vec2 held) {
        const double now = the<Clock>().unscaledSeconds();
        const bool lasted = now - _since >= moment;
        if (held != _held) {
            // From a key that he has held over both to the other one: he never aimed between them.
            _rolls = held != Vec2() && _lasted && !lasted;
            _lasted = lasted && _held != Vec2();
            _held = held;
            _since = now;
        }
        const bool isLess = isPart(held.x, _meant.x) && isPart(held.y, _meant.y);
        if (!isLess || _rolls || now - _since >= moment) _meant = held;
        return _meant;
    }

private:
    static constexpr double moment = 0.05;  // seconds
    static bool isPart(float held, float before) { return held == 0 || held * before > 0; }

    Vec2 _held, _meant;
    double _since = 0;  // `_held` is what it is, in real seconds
    bool _lasted = false, _rolls = false;
};
