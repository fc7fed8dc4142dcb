#include "screens/network/NetworkRoomSettingView.h"

#include "neighbours/Neighbours.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<NetworkRoomSettingView> registered("NetworkRoomSettingView");
}

void NetworkRoomSettingView::describe(Fields& f) {
    RoomForm::describe(f);
    f.operation("OnCloseButtonClick", &NetworkRoomSettingView::OnCloseButtonClick);
}

void NetworkRoomSettingView::OnCloseButtonClick() {
    UIHandler::ShowNetworkTypeSelectView();
    analytics().OnEventPkClose("pk_hostwindow_close", 3);
    object().destroy();
}
