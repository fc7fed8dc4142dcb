#pragma once
#include "engine/time/Clock.h"

namespace Game {

// Tells when the next shot is due. It is asked once a step while there is something to shoot at; the first
// one is due at once.
class Rhythm {
public:
    bool due(float interval) {
        if (_left > 0) _left -= engine::Clock::step;
        if (_left > rounding) return false;
        _left += interval;  // what is over counts for the next one
        return true;
    }
    void restart(float first = 0) { _left = first; }

private:
    static constexpr float rounding = 1e-4f;
    float _left = 0;  // seconds
};

}  // namespace Game
