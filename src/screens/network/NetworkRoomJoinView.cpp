#include "screens/network/NetworkRoomJoinView.h"

#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/network/NetworkRoomPasswordView.h"
#include "screens/network/joining.h"

namespace {

const Registered<NetworkRoomJoinView> registered("NetworkRoomJoinView");

constexpr size_t mostRooms = 50;  // somebody may answer under many names
// Questions without an answer: then the room is gone, or there is a reason why none is found.
constexpr int mostMissed = 3;

struct OpenList {
    Ref<NetworkRoomJoinView> cacheNetworkRoomJoinView;
};

TolvarenNetworkDiscovery& discovery() {
    return *NetworkDuelRoomManager::instance()->tolVarenNetworkDiscovery;
}

}  // namespace

void NetworkRoomJoinView::describe(Fields& f) {
    f("_transContent", _transContent)("_transRefreshButton", _transRefreshButton);
    f("_objSearching", _objSearching)("_txtSearching", _txtSearching)("_itemTemplate", _itemTemplate);
    f.operation("OnRefreshButtonClick", &NetworkRoomJoinView::OnRefreshButtonClick);
    f.operation("OnCloseButtonClick", &NetworkRoomJoinView::OnCloseButtonClick);
}

void NetworkRoomJoinView::firstRun() {
    NetworkDuelRoomManager::ActiveNewrokComponent();
    discovery().OnServerFound.add(this, &NetworkRoomJoinView::OnDiscoveredServer);
    NetworkDuelRoomManager::instance()->joinFailed.add(this, &NetworkRoomJoinView::OnJoinFailed);
    the<OpenList>().cacheNetworkRoomJoinView = this;
    refresh();
    StatUtilEvent::OnEventTypeSelectShow("pk_joinwindow_show");
}

void NetworkRoomJoinView::OnRefreshButtonClick() {
    UI::Common::Effect::rebound(_transRefreshButton, [this] { refresh(); });
}

// The list stays as it was until the first answer, or the next question.
void NetworkRoomJoinView::refresh() {
    if (!isOnLocalNetwork()) tellUnconnected();
    discoveredServers.clear();
    _askedBefore = discovery().questions();
    discovery().startDiscovery();
    _asked = discovery().questions();
}

void NetworkRoomJoinView::frame() {
    const int before = std::exchange(_asked, discovery().questions());
    if (before != _asked) dropSilent();
    showState();
}

void NetworkRoomJoinView::dropSilent() {
    std::vector<int64_t> silent;
    for (const auto& [serverId, room] : discoveredServers)
        if (_asked - room.question > mostMissed) silent.push_back(serverId);
    for (const int64_t serverId : silent) discoveredServers.erase(serverId);
    OnInitItem();
}

void NetworkRoomJoinView::showState() {
    const bool isJoining = RoomManager::current(), isLong = _asked - _askedBefore > mostMissed;
    const bool isEmpty = _networkJoinItems.empty() || !_networkJoinItems[0]->object().isShown();
    _transContent->show(!isJoining);
    _objSearching->show(isJoining || isEmpty);
    _txtSearching->setKey(isJoining ? "Wifi/Joining" : isLong ? "Wifi/NothingFound" : "Wifi/Searching");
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
}

void NetworkRoomJoinView::OnJoinFailed(Lost why) {
    tellWhyNot(why);
    refresh();
}

// ---- the way out

void NetworkRoomJoinView::close() {
    discovery().stopDiscovery();
    for (const auto* question : UIHandler::toast()->allBelow<NetworkRoomPasswordView>(Hidden::include))
        question->object().destroy();
    object().destroy();
}

void NetworkRoomJoinView::OnCloseButtonClick() {
    if (RoomManager* joining = RoomManager::current()) joining->stopClient();
    UIHandler::ShowNetworkTypeSelectView();
    StatUtilEvent::OnEventPkClose("pk_joinwindow_close", 4);
    close();
}

void NetworkRoomJoinView::TryHideUI() {
    NetworkRoomJoinView* open = the<OpenList>().cacheNetworkRoomJoinView;
    if (!open) return;
    StatUtilEvent::OnEventPkClose("pk_joinwindow_close", 1);
    open->close();
}
