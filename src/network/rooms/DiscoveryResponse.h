#pragma once
#include <cstdint>
#include <string>

// What a host answers to somebody who looks for rooms.
struct DiscoveryResponse {
    std::string uri;       // where to connect; who receives it puts in the address that the answer came from
    int64_t serverId = 0;  // drawn by each host: the same room answers many times
    std::string serverPassword;  // of a locked room only that it has one: `locked`
    std::string roomName;
    int maxPlayerCount = 0, curPlayerCount = 0;
    int netwrokVersion = 0;
    int question = 0;  // not sent: which one it answers, by the count of who has asked

    static constexpr const char* locked = "locked";
    bool isLocked() const { return !serverPassword.empty(); }
    void pack(auto& message) {
        message(uri)(serverId)(serverPassword)(roomName)(maxPlayerCount)(curPlayerCount)(netwrokVersion);
    }
};
