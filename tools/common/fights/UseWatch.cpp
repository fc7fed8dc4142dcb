#include "common/fights/UseWatch.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

#include <utility>

namespace {
constexpr int onItsWay = 75;  // steps
}

UseWatch::UseWatch(const PlayerRoot& fighter)
    : _weapon(fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include)) {}

void UseWatch::step(float taken) {
    if (!_weapon) return;
    const bool lasts = _weapon->isUsingSkill(), isSpent = lasts || _weapon->isCooling();
    const bool begins = !std::exchange(_wasSpent, isSpent) && isSpent;
    if (begins) _uses.push_back(0);
    if (begins || lasts) _counts = onItsWay;
    if (_uses.empty() || _counts == 0) return;
    --_counts;
    _uses.back() += taken;
}
