#pragma once
#include "engine/network/Message.h"

namespace engine {

// Somebody who takes part in a match. The host has one for each device, his own included; a joiner has one to the host.
class Connection : public Referable {
public:
    explicit Connection(int peer) : peer(peer) {}

    static constexpr int here = -1;
    const int peer;  // of the transport; `here` for the host's own device
    bool isHere() const { return peer == here; }

    Ref<Object> player;    // what he steers now: in the room his room player, in the match his fighter
    double roundTrip = 0;  // milliseconds, smoothed; 0 until it is known, and for the host's own device

    // ---- for the network
    enum class Stage { greeting, admitted, ready };
    Stage stage = Stage::greeting;  // only who is ready hears of objects and calls
    bool isReady() const { return stage == Stage::ready; }
    void complain(const std::string& what);  // into the log, as long as it is not too often

    std::string waiting;    // messages that leave with the next packet
    std::string challenge;  // what his password is proven with
    double since = 0;       // when it was opened
    double pingedAt = -1;   // the last question, while there is no answer
    uint32_t pings = 0;
    int complaints = 0;
};

}  // namespace engine
