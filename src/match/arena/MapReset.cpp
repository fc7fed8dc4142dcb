#include "match/arena/MapReset.h"

#include "match/fighter/PlayerRoot.h"
#include "profile/config/Global.h"

namespace {
const Registered<MapReset> registered("MapReset");
}

void MapReset::describe(Fields& f) {
    f("_subComponents", _subComponents)("_endgames", _endgames)("playerPositions", playerPositions);
}

void MapReset::OnInit(GameEndCtrl* gameEndCtrl, Duel::DuelType type) {
    for (const Ref<endgame>& zone : _endgames)
        if (zone) zone->OnInit(gameEndCtrl, type);
}

void MapReset::SetEndgameEnable(bool isEnable) {
    for (const Ref<endgame>& zone : _endgames)
        if (zone) zone->SetEnable(isEnable);
}

void MapReset::ResetMap() {
    for (const Ref<MapSubComponent>& part : _subComponents)
        if (part) part->ResetMap();
}

// The positions say where a fighter stands, not where his root is.
void MapReset::SetCustomPosition(const std::vector<Ref<PlayerRoot>>& players) {
    const bool own = !playerPositions.empty() && players.size() <= playerPositions.size();
    for (size_t i = 0; i < std::min(players.size(), std::size(Global::playerOffset)); ++i)
        players[i]->object().setPosition(own ? playerPositions[i]->position() - Global::playerOffset[i]
                                             : Global::mapDefaultPosition[i]);
}
