#include "match/state/MapRebound.h"

#include "match/state/GameSetting.h"

namespace {
const Registered<MapRebound> registered("MapRebound");
}

void MapRebound::OnShow(Vec2 position) {
    object().setPosition(Vec3(position));
    object().show();
}

void MapRebound::step() {
    if (++time < timeToDesactive) return;
    time = 0;
    if (_mapSetting) _mapSetting->OnRecycle(*this);
}
