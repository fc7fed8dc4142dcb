#include "screens/network/NetworkRoomPasswordView.h"

#include "network/rooms/NetworkDuelRoomManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/network/joining.h"

namespace {
const Registered<NetworkRoomPasswordView> registered("NetworkRoomPasswordView");
}

void NetworkRoomPasswordView::describe(Fields& f) {
    f("_inputPassword", _inputPassword);
    f.operation("OnEnterButtonClick", &NetworkRoomPasswordView::OnEnterButtonClick);
    f.operation("OnCloseButtonClick", &NetworkRoomPasswordView::OnCloseButtonClick);
}

void NetworkRoomPasswordView::OnShow(const std::string& targetUri) {
    uri = targetUri;
    NetworkDuelRoomManager::instance()->joinFailed.add(this, &NetworkRoomPasswordView::OnJoinFailed);
    _inputPassword->edit();
}

void NetworkRoomPasswordView::OnEnterButtonClick() {
    object().hide();
    joinRoom(uri, _inputPassword->text());
}

void NetworkRoomPasswordView::OnJoinFailed(Lost why) {
    if (why != Lost::wrongPassword && why != Lost::tooSoon) return object().destroy();
    object().show();
    _inputPassword->edit();
    StatUtilEvent::OnEventPkClose("pk_joinwindow_close", 3);
}
