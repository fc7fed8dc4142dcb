#include "common/fights/MapWatch.h"

#include "engine/physics/Physics.h"
#include "match/arena/MapAbnormalState.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameBegin.h"

#include <algorithm>

namespace {
constexpr int longestOnEnd = 5 * 50;  // steps
constexpr float largestShare = 1 / 3.0f;
constexpr int shortRound = 15 * 50;  // steps; in less than that one moment would be a large share
constexpr int breath = 25;           // steps; who is free for less than that can't use it
}  // namespace

float MapWatch::Held::share() const {
    return static_cast<float>(steps) / static_cast<float>(std::max(of, shortRound));
}

bool MapWatch::Held::isTooLong() const {
    return longest > longestOnEnd || share() > largestShare;
}

// Who has become small or has got a big head can still fight.
MapWatch::MapWatch(const PlayerRoot& fighter) : _fighter(fighter) {
    const Object& map = GameBegin::GetInstance()->objMap->object();
    for (MapAbnormalState* place : map.allBelow<MapAbnormalState>(Hidden::include))
        if (place->abnormalType <= AbnormalType::Palsy) _places.emplace_back(place);
}

void MapWatch::step() {
    const double now = the<Clock>().seconds();
    for (const Ref<MapAbnormalState>& place : _places)
        if (isIn(*place)) _until[place->abnormalType] = now + place->time;
    const bool isHeld = std::ranges::any_of(
        _until, [&](const auto& state) { return now < state.second && suffers(state.first); });

    ++_held.of;
    if (!isHeld) {
        ++_free;
        return;
    }
    const int pause = std::exchange(_free, 0);
    _onEnd = pause < breath ? _onEnd + pause + 1 : 1;
    ++_held.steps;
    _held.longest = std::max(_held.longest, _onEnd);
}

bool MapWatch::isIn(const MapAbnormalState& place) const {
    const auto isHis = [this](const Collider* part) {
        return part->object().getAbove<PlayerRoot>() == &_fighter;
    };
    return place.object().isShown() &&
           std::ranges::any_of(the<Physics>().overlapping(*place.object().get<Collider>()), isHis);
}

// A second paralysis doesn't prolong the first, though its state goes on.
bool MapWatch::suffers(AbnormalType type) const {
    return _fighter.object().get<AbnormalState>()->isActive(type) &&
           (type != AbnormalType::Palsy || _fighter.headRigibody->constraints() == Freeze::rotation);
}
