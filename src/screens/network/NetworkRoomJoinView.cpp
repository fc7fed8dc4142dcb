#include "screens/network/NetworkRoomJoinView.h"

#include "neighbours/Neighbours.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/network/joining.h"

namespace {

const Registered<NetworkRoomJoinView> registered("NetworkRoomJoinView");

constexpr size_t mostRooms = 50;  // somebody may answer under many names

struct OpenList {
    Ref<NetworkRoomJoinView> cacheNetworkRoomJoinView;
};

TolvarenNetworkDiscovery& discovery() {
    return *NetworkDuelRoomManager::instance()->tolVarenNetworkDiscovery;
}

}  // namespace

void NetworkRoomJoinView::describe(Fields& f) {
    f("_transContent", _transContent)("_transRefreshButton", _transRefreshButton);
    f("_objSearching", _objSearching)("_itemTemplate", _itemTemplate);
    f.operation("OnRefreshButtonClick", &NetworkRoomJoinView::OnRefreshButtonClick);
    f.operation("OnCloseButtonClick", &NetworkRoomJoinView::OnCloseButtonClick);
}

void NetworkRoomJoinView::firstRun() {
    NetworkDuelRoomManager::ActiveNewrokComponent();
    discovery().OnServerFound.add(this, &NetworkRoomJoinView::OnDiscoveredServer);
    NetworkDuelRoomManager::instance()->joinFailed.add(this, &NetworkRoomJoinView::OnJoinFailed);
    the<OpenList>().cacheNetworkRoomJoinView = this;
    refresh();
    analytics().OnEventTypeSelectShow("pk_joinwindow_show");
}

void NetworkRoomJoinView::OnRefreshButtonClick() {
    UI::Common::Effect::rebound(_transRefreshButton, [this] { refresh(); });
}

void NetworkRoomJoinView::refresh() {
    if (!isOnLocalNetwork()) tellUnconnected();
    discoveredServers.clear();
    discovery().startDiscovery();
}

void NetworkRoomJoinView::OnDiscoveredServer(const DiscoveryResponse& info) {
    if (discoveredServers.size() >= mostRooms && !discoveredServers.contains(info.serverId)) return;
    discoveredServers[info.serverId] = info;
    OnInitItem();
}

void NetworkRoomJoinView::OnInitItem() {
    size_t row = 0;
    for (const auto& [serverId, room] : discoveredServers) {
        if (row == _networkJoinItems.size())
            _networkJoinItems.emplace_back(instantiate(_itemTemplate.get(), _transContent));
        _networkJoinItems[row]->SetRoomData(room);
        _networkJoinItems[row++]->object().show();
    }
    for (; row < _networkJoinItems.size(); ++row) _networkJoinItems[row]->object().hide();
    _objSearching->show(discoveredServers.empty());
}

void NetworkRoomJoinView::OnJoinFailed(Lost why) {
    screens().ShowNotices(why == Lost::otherVersion ? "WLANver/mismatch" : "Wifi/Tips/Joinfail");
    refresh();
}

// ---- the way out

void NetworkRoomJoinView::close() {
    discovery().stopDiscovery();
    object().destroy();
}

void NetworkRoomJoinView::OnCloseButtonClick() {
    if (RoomManager* joining = RoomManager::current()) joining->stopClient();
    UIHandler::ShowNetworkTypeSelectView();
    analytics().OnEventPkClose("pk_joinwindow_close", 4);
    close();
}

void NetworkRoomJoinView::TryHideUI() {
    NetworkRoomJoinView* open = the<OpenList>().cacheNetworkRoomJoinView;
    if (!open) return;
    analytics().OnEventPkClose("pk_joinwindow_close", 1);
    open->close();
}
