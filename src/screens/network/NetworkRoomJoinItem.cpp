#include "screens/network/NetworkRoomJoinItem.h"

#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "screens/framework/UIHandler.h"
#include "screens/network/joining.h"

namespace {
const Registered<NetworkRoomJoinItem> registered("NetworkRoomJoinItem");
}

void NetworkRoomJoinItem::describe(Fields& f) {
    f("_objLock", _objLock)("_txtRoomName", _txtRoomName)("_txtRoomPeople", _txtRoomPeople);
    f("_objJoinButton", _objJoinButton)("_objGrayJoinButton", _objGrayJoinButton);
    f.operation("OnJoinButtonClick", &NetworkRoomJoinItem::OnJoinButtonClick);
    f.operation("OnGrayJoinButtonClick", &NetworkRoomJoinItem::OnGrayJoinButtonClick);
}

void NetworkRoomJoinItem::SetRoomData(const DiscoveryResponse& response) {
    cacheResponse = response;
    const bool isFull = response.curPlayerCount >= response.maxPlayerCount;
    _txtRoomName->set(response.roomName);
    _txtRoomPeople->set(formatText("{0}/{1}", response.curPlayerCount, response.maxPlayerCount));
    _objLock->show(response.isLocked());
    _objJoinButton->show(!isFull);
    _objGrayJoinButton->show(isFull);
}

void NetworkRoomJoinItem::OnJoinButtonClick() {
    if (cacheResponse.netwrokVersion != ConfigsManager::getInstance().GetSystemConfig().NetworkVersion)
        return tellWhyNot(Lost::otherVersion);
    if (!isOnLocalNetwork()) tellUnconnected();
    if (cacheResponse.isLocked()) UIHandler::ShowNetworkRoomPassworkView(cacheResponse.uri);
    else joinRoom(cacheResponse.uri, "");
}

void NetworkRoomJoinItem::OnGrayJoinButtonClick() {
    tellWhyNot(Lost::full);
    StatUtilEvent::OnEventPkClose("pk_joinwindow_close", 2);
}
