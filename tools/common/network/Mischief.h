#pragma once
#include "common/network/TransportAround.h"
#include "engine/prelude.h"

#include <random>

// Stands between a game and its line and lets the other side behave as badly as it can: among what really
// arrives there are broken copies of it, well-formed messages with wrong contents, and noise; and strangers
// connect, who never do what they should. It takes part in a match like any other Transport, and behaves
// until it is told to begin.
class Mischief : public TransportAround {
public:
    explicit Mischief(std::unique_ptr<Transport> line, uint64_t seed = 1);

    void begin(int messages) { _left = messages; }
    int left() const { return _left; }  // messages that are still to come

    bool listen(uint16_t port, int peers) override { return _isHost = _line->listen(port, peers); }
    void send(int peer, Channel channel, std::string_view data) override;
    void flush() override;
    bool receive(Event& next) override;
    void close(int peer, bool isOnPurpose) override;
    std::string nameOf(int peer) const override {
        return peer == stranger ? "a stranger" : _line->nameOf(peer);
    }

private:
    static constexpr int stranger = 1000;

    size_t below(size_t end) { return std::uniform_int_distribution<size_t>(0, end - 1)(_chance); }
    bool invent(Event& next);
    std::string invented();
    std::string invalidated(std::string message);
    std::string framed(std::string message);

    std::mt19937_64 _chance;
    std::vector<std::string> _heard;  // messages that really came
    std::vector<int> _peers;
    int _left = 0, _inFrame = 0;
    bool _isHost = false, _hasStranger = false;
};
