#include "match/arena/MapReset.h"

#include "engine/assets/Resources.h"
#include "match/fighter/PlayerRoot.h"
#include "profile/config/Global.h"

#include <algorithm>

namespace {
const Registered<MapReset> registered("MapReset");
}

void MapReset::describe(Fields& f) {
    f("_subComponents", _subComponents)("_endgames", _endgames)("playerPositions", playerPositions);
    f("_hasBarriers", _hasBarriers);
    f.operation("ResetParts", &MapReset::ResetParts);
}

void MapReset::OnInit(IRoundEnd* gameEndCtrl, Duel::DuelType type) {
    _outside = instantiate(resources().prefab("Prefabs/Map/Places/Outside"), &object())->get<endgame>();
    _endgames.push_back(_outside);
    for (const Ref<endgame>& zone : _endgames)
        if (zone) zone->OnInit(gameEndCtrl, type);
}

// A ride may carry somebody over a pit, but not out of the world.
void MapReset::step() {
    for (const Ref<PlayerRoot>& fighter : _players)
        if (_outside && fighter && fighter->object().isShown() &&
            !fighter->tranHead->get<Collider>()->isEnabled())
            _outside->lookFor(fighter->corpsDeAutreStick->object());
}

void MapReset::SetEndgameEnable(bool isEnable) {
    for (const Ref<endgame>& zone : _endgames)
        if (zone) zone->SetEnable(isEnable);
}

void MapReset::ResetMap() {
    announce(&MapReset::ResetParts);
}

bool MapReset::resets(const MapSubComponent& part) const {
    return std::any_of(_subComponents.begin(), _subComponents.end(),
                       [&](const auto& it) { return it == &part; });
}

void MapReset::ResetParts() {
    for (const Ref<MapSubComponent>& part : _subComponents)
        if (part) part->ResetMap();
}

// The positions say where a fighter stands, not where his root is. Over the network all fighters come from
// one template, so their roots stand alike.
void MapReset::SetCustomPosition(const std::vector<Ref<PlayerRoot>>& players) {
    _players = players;
    const bool own = IsCustomPosition() && players.size() <= playerPositions.size();
    const Vec3* usual = link() ? Global::networkMapDefaultPosition : Global::mapDefaultPosition;
    for (size_t i = 0; i < std::min(players.size(), std::size(Global::playerOffset)); ++i)
        players[i]->SetPlayerPosition(
            own ? playerPositions[i]->position() - Global::playerOffset[link() ? 0 : i] : usual[i]);
}
