#include "match/fighter/Struggle.h"

namespace {
using enum Struggle::Act;
constexpr Struggle::Act overIt[] = {jump, pressOn, pressOn};
constexpr Struggle::Act withARun[] = {backOff, backOff, jump, pressOn, pressOn};

struct Patience {
    float seconds;
    float headway;    // units along his way: he gets on
    float elsewhere;  // units to any side: something has thrown him there
};
constexpr Patience onTheWay{1, 0.8f, 3}, inAFight{3.5f, 0.6f, 0.6f};
}  // namespace

Struggle::Act Struggle::next(Vec2 at, int way, bool fights) {
    if (fights && !_fights) _plan = {};  // he has come through
    _fights = fights;
    if (_plan.empty()) {
        if (!isStuck(at, way)) return ownPlan;
        _inVain = 0;
        _plan = _triedJump ? std::span<const Act>(withARun) : overIt;
        _triedJump = !_triedJump;
    }
    const Act act = _plan.front();
    _plan = _plan.subspan(1);
    return act;
}

bool Struggle::isStuck(Vec2 at, int way) {
    const Patience& patience = _fights ? inAFight : onTheWay;
    const bool turned = way != 0 && way != _way;
    if (turned) _way = way;
    const bool getsOn = (at.x - _place.x) * static_cast<float>(_way) > patience.headway;
    if (turned || getsOn || distance(at, _place) > patience.elsewhere) {
        _place = at;
        _inVain = 0;
    } else if (way != 0 || (_inVain > 0 && !_fights)) {  // to dawdle there is no way on
        _inVain += betweenCalls;
    }
    return _inVain >= patience.seconds;
}
