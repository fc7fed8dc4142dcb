#include "weapons/parts/Spared.h"

#include "engine/prelude.h"

#include <algorithm>

namespace Game {

bool Spared::has(const PlayerRoot* fighter) const {
    const double now = the<Clock>().seconds() + Clock::moment;
    return std::ranges::any_of(_all,
                               [&](const One& one) { return one.fighter == fighter && now < one.until; });
}

void Spared::add(const PlayerRoot* fighter, float seconds) {
    std::erase_if(_all, [&](const One& one) { return one.fighter == fighter; });
    _all.push_back({fighter, the<Clock>().seconds() + static_cast<double>(seconds)});
}

}  // namespace Game
