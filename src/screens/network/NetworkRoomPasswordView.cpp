#include "screens/network/NetworkRoomPasswordView.h"

#include "neighbours/Neighbours.h"
#include "network/rooms/RoomPassword.h"
#include "screens/network/joining.h"

namespace {
const Registered<NetworkRoomPasswordView> registered("NetworkRoomPasswordView");
}

void NetworkRoomPasswordView::describe(Fields& f) {
    f("_inputPassword", _inputPassword);
    f.operation("OnEnterButtonClick", &NetworkRoomPasswordView::OnEnterButtonClick);
    f.operation("OnCloseButtonClick", &NetworkRoomPasswordView::OnCloseButtonClick);
}

void NetworkRoomPasswordView::OnShow(const std::string& checkValue, const std::string& targetUri) {
    password = checkValue;
    uri = targetUri;
    _inputPassword->edit();
}

void NetworkRoomPasswordView::OnEnterButtonClick() {
    if (RoomPassword::fits(_inputPassword->text(), password)) {
        joinRoom(uri, _inputPassword->text());
        return object().destroy();
    }
    screens().ShowNotices("Wifi/Tips/Joinfail");
    analytics().OnEventPkClose("pk_joinwindow_close", 3);
}
