#pragma once
#include <cstdint>
#include <string>

// What a host answers to somebody who looks for rooms.
struct DiscoveryResponse {
    std::string uri;       // where to connect; who receives it puts in the address that the answer came from
    int64_t serverId = 0;  // drawn by each host: the same room answers many times
    std::string serverPassword;  // the check value of a locked room; see RoomPassword
    std::string roomName;
    int maxPlayerCount = 0, curPlayerCount = 0;
    int netwrokVersion = 0;

    void pack(auto& message) {
        message(uri)(serverId)(serverPassword)(roomName)(maxPlayerCount)(curPlayerCount)(netwrokVersion);
    }
};
