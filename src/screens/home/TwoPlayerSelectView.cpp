#include "screens/home/TwoPlayerSelectView.h"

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

void TwoPlayerSelectView::created() {
    StatUtilEvent::OnEventTypeSelectShow("pk_localorwifi_show");
}

void TwoPlayerSelectView::OnLocalButtonClick() {
    UI::MainRouteCtrl::GetMainRouteCtrl()->ShowFunTwoPlayerPage();
    close(1);
}

void TwoPlayerSelectView::OnWifiButtonClick() {
    NetworkEntrance::open();
    close(2);
}

void TwoPlayerSelectView::OnCloseButtonClick() {
    close(3);
}

void TwoPlayerSelectView::close(int way) {
    StatUtilEvent::OnEventPkClose("pk_localorwifi_close", way);
    object().destroy();
}
