#pragma once
#include "engine/prelude.h"

#include "engine/network/Discovery.h"
#include "network/rooms/DiscoveryResponse.h"

struct DiscoveryRequest {
    void pack(auto&) {}
};

// Tells others on the local network about the room that was opened here, and finds theirs.
class TolvarenNetworkDiscovery : public Discovery<DiscoveryRequest, DiscoveryResponse> {
public:
    void created() override;

    // In place of the template's, for all games of this program. It is set before the first one starts.
    static inline std::optional<int> otherPort;

    // A room; each host answers again and again. It can be joined at the address that stands in there.
    Event<DiscoveryResponse> OnServerFound;

    // The own room.
    std::string tolVarenServerPassword;  // what others hear of it; empty when it is open
    std::string tolVarenRoomName;
    int tolVarenMaxPlayerCount = 2, tolVarenCurPlayerCount = 0;

private:
    std::optional<DiscoveryResponse> respond(const DiscoveryRequest& request, const Endpoint& from) override;
    void found(const DiscoveryResponse& response, const Endpoint& from) override;

    int64_t ServerId = 0;
};
