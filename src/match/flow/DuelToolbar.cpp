#include "match/flow/DuelToolbar.h"

#include "match/flow/GameBegin.h"

namespace {
const Registered<DuelToolbar> registered("DuelToolbar");
}

void DuelToolbar::describe(Fields& f) {
    f("_home", _home)("_pause", _pause).operation("OnPause", &DuelToolbar::OnPause);
    f.operation("OnHome", &DuelToolbar::OnHome);
}

void DuelToolbar::OnPause() {
    Clock& clock = the<Clock>();
    clock.setStopped(!clock.stopped());
    _home->show(clock.stopped());
}

void DuelToolbar::OnHome() {
    if (GameBegin* match = GameBegin::GetInstance()) match->LeaveDuel();
}

void DuelToolbar::showHome(bool home, bool pause) {
    _home->show(home);
    _pause->show(pause);
}
