#include "match/flow/DuelToolbar.h"

#include "match/flow/GameBegin.h"

namespace {
const Registered<DuelToolbar> registered("DuelToolbar");
}

void DuelToolbar::describe(Fields& f) {
    f("_home", _home)("_pause", _pause)("_edit", _edit)("_icon", _icon);
    f("_running", _running)("_paused", _paused);
    f.operation("OnPause", &DuelToolbar::OnPause);
    f.operation("OnHome", &DuelToolbar::OnHome);
}

void DuelToolbar::OnPause() {
    Clock& clock = the<Clock>();
    clock.setStopped(!clock.stopped());
    _home->show(clock.stopped());
    _icon->picture = clock.stopped() ? _paused : _running;
}

void DuelToolbar::OnHome() {
    if (GameBegin* match = GameBegin::GetInstance()) match->LeaveDuel();
}

void DuelToolbar::showResult(bool result) {
    _home->show(result);
    _pause->show(!result);
    if (_edit) _edit->show(!result);
}
