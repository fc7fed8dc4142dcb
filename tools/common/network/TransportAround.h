#pragma once
#include "engine/network/Transport.h"

// Stands between a game and its line. By itself it changes nothing; who derives from it does.
class TransportAround : public engine::Transport {
public:
    explicit TransportAround(std::unique_ptr<Transport> line) : _line(std::move(line)) {}

    bool listen(uint16_t port, int peers) override { return _line->listen(port, peers); }
    bool connect(const engine::Uri& host) override { return _line->connect(host); }
    void send(int peer, engine::Channel channel, std::string_view data) override {
        _line->send(peer, channel, data);
    }
    void flush() override { _line->flush(); }
    bool receive(Event& next) override { return _line->receive(next); }
    void close(int peer, bool isOnPurpose) override { _line->close(peer, isOnPurpose); }
    engine::Uri address() const override { return _line->address(); }
    double seconds() const override { return _line->seconds(); }
    std::string nameOf(int peer) const override { return _line->nameOf(peer); }

protected:
    std::unique_ptr<Transport> _line;
};
