#pragma once
#include "engine/network/Uri.h"

#include <memory>

namespace engine {

enum class Channel : uint8_t {
    ordered,  // everything arrives, in order
    latest    // some is lost, and what comes too late is dropped
};

// Carries messages between devices. The game uses the one on ENet; tests can put another in its place that is
// as bad a line as they want. Peers are known by small numbers, which are used again.
class Transport {
public:
    struct Event {
        enum Kind { opened, closed, message } kind = message;
        int peer = 0;
        Channel channel = Channel::ordered;
        std::string data;
        bool isOnPurpose = false;  // `closed` at the other end; otherwise nothing is heard any more
    };

    virtual ~Transport() = default;
    virtual bool listen(uint16_t port, int peers) = 0;  // false when the port is taken
    virtual bool connect(const Uri& host) = 0;  // the host is peer 0; `opened` or `closed` tells how it went
    virtual void send(int peer, Channel channel, std::string_view data) = 0;
    virtual void flush() = 0;               // what was sent leaves now
    virtual bool receive(Event& next) = 0;  // false when there is nothing more at the moment
    virtual void close(int peer, bool isOnPurpose = true) = 0;  // once all that was sent to him has arrived
    virtual Uri address() const = 0;                            // where it listens
    virtual double seconds() const = 0;                         // real time, from any start
    virtual std::string nameOf(int peer) const = 0;             // his address, for the log

    static std::unique_ptr<Transport> onEnet();
};

}  // namespace engine
