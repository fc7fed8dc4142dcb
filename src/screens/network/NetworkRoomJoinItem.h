#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "network/rooms/DiscoveryResponse.h"

// One room in the list, and the way into it.
class NetworkRoomJoinItem : public Component {
public:
    void describe(Fields& f) override;
    void SetRoomData(const DiscoveryResponse& response);
    void OnJoinButtonClick();
    void OnGrayJoinButtonClick();

private:
    Ref<Object> _objLock, _objJoinButton, _objGrayJoinButton;
    Ref<Text> _txtRoomName, _txtRoomPeople;
    DiscoveryResponse cacheResponse;
};
