#include "screens/modes/FunPatternPageCtrl.h"

#include "match/flow/DuelStarter.h"

namespace {
const Registered<UI::MainUI::FunPatternPageCtrl> registered("FunPatternPageCtrl");
}

namespace UI::MainUI {

void FunPatternPageCtrl::OnShow(Duel::DuelType duelType) {
    startDuel(duelType);
}

}  // namespace UI::MainUI
