#include "screens/network/NetworkTypeSelectView.h"

#include "network/rooms/NetworkDuelRoomManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/UIHandler.h"
#include "screens/network/joining.h"

namespace {
const Registered<NetworkTypeSelectView> registered("NetworkTypeSelectView");
}

void NetworkTypeSelectView::describe(Fields& f) {
    f.operation("OnHostButtonClick", &NetworkTypeSelectView::OnHostButtonClick);
    f.operation("OnJoinButtonClick", &NetworkTypeSelectView::OnJoinButtonClick);
    f.operation("OnCloseButtonClick", &NetworkTypeSelectView::OnCloseButtonClick);
}

void NetworkTypeSelectView::firstRun() {
    _online = isOnLocalNetwork();
    StatUtilEvent::OnEventTypeSelectShow("pk_hostorjoin_show");
}

void NetworkTypeSelectView::OnHostButtonClick() {
    leave(1, UIHandler::ShowNetworkRoomSettingView);
}

void NetworkTypeSelectView::OnJoinButtonClick() {
    leave(2, UIHandler::ShowNetworkRoomJoinView);
}

void NetworkTypeSelectView::leave(int reported, void (*showNext)()) {
    if (!_online) tellUnconnected();
    NetworkDuelRoomManager::ActiveNewrokComponent();
    showNext();
    StatUtilEvent::OnEventPkClose("pk_hostorjoin_close", reported);
    Hide();
}

void NetworkTypeSelectView::OnCloseButtonClick() {
    StatUtilEvent::OnEventPkClose("pk_hostorjoin_close", 3);
    Hide();
}
