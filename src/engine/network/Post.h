#pragma once
#include "engine/network/Connection.h"
#include "engine/network/MessageKind.h"
#include "engine/network/Transport.h"

#include <deque>
#include <memory>

namespace engine {

// Brings messages from one device to others, in order: packs what a frame has sent into one packet for each
// connection, takes arriving packets apart, and measures how long the way is. What the host sends to his own
// device waits here as well, until `deliverOwn`.
class Post {
public:
    class Receiver {
    public:
        virtual ~Receiver() = default;
        virtual void opened(Connection& connection) = 0;
        virtual void closed(Connection& connection) = 0;
        virtual void take(Connection& from, MessageKind kind, MessageReader& message) = 0;
    };
    explicit Post(Receiver& receiver) : _receiver(receiver) {}

    void open(std::unique_ptr<Transport> transport);
    void close();
    Connection& addOwn();                 // the host's own device
    void refuse(Connection& connection);  // closes it when everything sent has arrived

    void send(Connection& to, MessageKind kind, const MessageWriter& message);
    // At once, and it may be lost.
    void sendLatest(Connection& to, MessageKind kind, const MessageWriter& message);
    void receive();
    void deliverOwn();  // what was sent before; what comes of it waits for the next time
    void flush();

    const std::vector<std::shared_ptr<Connection>>& connections() const { return _connections; }
    Transport* transport() const { return _transport.get(); }
    double silenceOf(const Connection& connection) const;  // seconds since anything came from there

    // While a scene loads everything that is in order stays where it is.
    bool holding = false;

private:
    struct Own {
        MessageKind kind;
        std::string message;
    };
    struct Arrived {
        Transport::Event event;
        size_t read = 0;
    };
    std::shared_ptr<Connection> of(int peer) const;
    void takeNext();
    void give(Connection& from, MessageKind kind, std::string_view message);
    void showUp(Connection& host);
    void answered(Connection& host, uint32_t askedAt) const;
    uint32_t microseconds() const;
    void leave(Connection& connection);
    void lose(const std::shared_ptr<Connection>& connection);
    void dropSilent();

    Receiver& _receiver;
    std::unique_ptr<Transport> _transport;
    std::vector<std::shared_ptr<Connection>> _connections;
    std::deque<Own> _own;
    std::deque<Arrived> _arrived;
    double _flushed = 0;
};

}  // namespace engine
