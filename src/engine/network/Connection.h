#pragma once
#include "engine/network/Message.h"

namespace engine {

// Somebody who takes part in a match. The host has one for each device, his own included; a joiner has one to
// the host.
class Connection : public Referable {
public:
    static constexpr int here = -1;
    explicit Connection(int peer, std::string name) : peer(peer), name(std::move(name)) {}

    const int peer;          // of the transport; `here` for the host's own device
    const std::string name;  // his address, for the log
    bool isHere() const { return peer == here; }

    Ref<Object> player;    // what he steers now: in the room his room player, in the match his fighter
    double roundTrip = 0;  // to the host and back, in milliseconds, smoothed; 0 until it is known
    bool hasLeft = false;  // once it is closed: the other end has done that, and not the line between

    // ---- for the network
    enum class Stage { greeting, admitted, ready, closed };
    Stage stage = Stage::greeting;
    bool isReady() const { return stage == Stage::ready; }  // only then he hears of objects and calls
    void complain(const std::string& what);  // of what he sent; into the log, but not without end

    std::string waiting;    // messages that leave with the next packet
    std::string challenge;  // what the host asked the joiner
    // Seconds of the transport.
    double since = 0;  // he has been waited for since then
    double askedAt = 0, toldAt = 0, heardAt = 0;
    int complaints = 0;
};

}  // namespace engine
