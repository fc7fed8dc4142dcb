#pragma once
#include "engine/prelude.h"

#include "engine/base/Dictionary.h"
#include "engine/network/Network.h"
#include "engine/widgets/Text.h"
#include "network/rooms/DiscoveryResponse.h"
#include "screens/network/NetworkRoomJoinItem.h"

#include <vector>

// The rooms that answer on the local network, in the order in which they were found. The list stays open
// until this player was let into one.
class NetworkRoomJoinView : public Component {
public:
    static void TryHideUI();  // closes the open list, if there is one

    void describe(Fields& f) override;
    void firstRun() override;
    void frame() override;
    void OnRefreshButtonClick();
    void OnCloseButtonClick();

private:
    void refresh();
    void OnDiscoveredServer(const DiscoveryResponse& info);
    void OnInitItem();
    void dropSilent();
    void showState();
    void OnJoinFailed(Lost why);
    void close();

    Ref<Object> _transContent, _transRefreshButton, _objSearching;
    Ref<Text> _txtSearching;  // what is going on while there is no list
    Ref<NetworkRoomJoinItem> _itemTemplate;
    Dictionary<int64_t, DiscoveryResponse> discoveredServers;
    std::vector<Ref<NetworkRoomJoinItem>> _networkJoinItems;
    int _asked = 0, _askedBefore = 0;  // questions: so far, and before this search
};
