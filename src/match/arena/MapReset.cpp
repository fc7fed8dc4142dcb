#include "match/arena/MapReset.h"

namespace {
const Registered<MapReset> registered("MapReset");
}

void MapReset::SetEndgameEnable(bool isEnable) {
    for (const Ref<endgame>& zone : _endgames)
        if (zone) zone->SetEnable(isEnable);
}
