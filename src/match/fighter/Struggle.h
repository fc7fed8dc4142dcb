#pragma once
#include "engine/prelude.h"

#include <span>

// How a computer gets off what he is stuck at: an edge that he hangs on, a step too high for him, a weapon
// that is caught. A steady pull only tightens what holds him, so he jumps over it, and the next time he backs
// off before he jumps.
class Struggle {
public:
    enum class Act { ownPlan, pressOn, backOff, jump };  // ownPlan: he does what he likes

    static constexpr float betweenCalls = 0.5f;  // seconds; a computer draws what to do as often
    // Where he is, to which side he has walked since the last time, 0 for none, and whether an enemy is
    // within reach.
    Act next(Vec2 at, int way, bool fights);
    int way() const { return _way; }  // the one on which he is stuck
    void forget() { *this = {}; }

private:
    bool isStuck(Vec2 at, int way);

    bool _fights = false;
    int _way = 0;
    Vec2 _place;
    float _inVain = 0;           // seconds that he has tried to get away from there
    std::span<const Act> _plan;  // what is left of it
    bool _triedJump = false;
};
