#include "screens/wheel/TurnTableMainView.h"

#include "platform/analytics/StatUtilEvent.h"
#include "screens/home/HomePageCtrl.h"
#include "screens/wheel/TurnTablePage.h"

namespace {
const Registered<TurnTableMainView> registered("TurnTableMainView");
constexpr int wheel = 1;
}  // namespace

void TurnTableMainView::describe(Fields& f) {
    f("_page", _page);
    f.operation("OnBackButtonClick", &TurnTableMainView::OnBackButtonClick);
}

void TurnTableMainView::firstRun() {
    _page->SetData(wheel);
}

void TurnTableMainView::OnBackButtonClick() {
    StatUtilEvent::OnTurnTableEvent2("spin_quit", wheel);
    object().destroy();
    UI::MainUI::HomePageCtrl::tellViewClosed();
}
