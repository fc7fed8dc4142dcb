#include "screens/modes/TwoPlayerSelectView.h"

#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/home/NetworkEntrance.h"

namespace {
const Registered<TwoPlayerSelectView> registered("TwoPlayerSelectView");
}

void TwoPlayerSelectView::describe(Fields& f) {
    f.operation("OnLocalButtonClick", &TwoPlayerSelectView::OnLocalButtonClick);
    f.operation("OnWifiButtonClick", &TwoPlayerSelectView::OnWifiButtonClick);
    f.operation("OnCloseButtonClick", &TwoPlayerSelectView::OnCloseButtonClick);
}

void TwoPlayerSelectView::firstRun() {
    StatUtilEvent::OnEventTypeSelectShow("pk_localorwifi_show");
}

void TwoPlayerSelectView::OnLocalButtonClick() {
    if (UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl()) router->ShowFunTwoPlayerPage();
    close(local);
}

void TwoPlayerSelectView::OnWifiButtonClick() {
    NetworkEntrance::open();
    close(network);
}

void TwoPlayerSelectView::close(Answer answer) {
    StatUtilEvent::OnEventPkClose("pk_localorwifi_close", answer);
    object().destroy();
}
