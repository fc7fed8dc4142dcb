#include "common/network/Mischief.h"

#include "engine/network/Message.h"

#include <algorithm>

namespace {
constexpr int inFrame = 200;        // invented messages
constexpr size_t remembered = 500;  // messages
constexpr int kinds = 16;           // of messages, and some that don't exist
}  // namespace

Mischief::Mischief(std::unique_ptr<Transport> line, uint64_t seed)
    : TransportAround(std::move(line)), _chance(seed) {}

void Mischief::send(int peer, Channel channel, std::string_view data) {
    if (peer != stranger) _line->send(peer, channel, data);
}

void Mischief::flush() {
    _inFrame = 0;
    _line->flush();
}

void Mischief::close(int peer, bool isOnPurpose) {
    if (peer == stranger) _hasStranger = false;
    else _line->close(peer, isOnPurpose);
}

bool Mischief::receive(Event& next) {
    if (!_line->receive(next)) return invent(next);
    if (next.kind == Event::opened) _peers.push_back(next.peer);
    else if (next.kind == Event::closed) std::erase(_peers, next.peer);
    else if (next.channel == Channel::latest) _heard.push_back(next.data);
    else
        for (MessageReader packet(next.data); packet.left();) _heard.emplace_back(packet.raw(packet.whole()));
    while (_heard.size() > remembered)
        _heard.erase(_heard.begin() + static_cast<std::ptrdiff_t>(below(remembered)));
    return true;
}

bool Mischief::invent(Event& next) {
    if (_heard.empty() || _peers.empty() || _left == 0 || _inFrame == inFrame) return false;
    ++_inFrame;
    --_left;
    const bool isStranger = _isHost && below(20) == 0;
    next = {Event::message,
            isStranger ? stranger : _peers[below(_peers.size())],
            below(3) ? Channel::ordered : Channel::latest,
            {}};
    if (isStranger && (!_hasStranger || below(10) == 0)) {
        next.kind = _hasStranger ? Event::closed : Event::opened;
        _hasStranger = !_hasStranger;
        return true;
    }
    const std::string message = invented();
    next.data = next.channel == Channel::latest ? message : framed(message);
    return true;
}

std::string Mischief::invented() {
    std::string message = _heard[below(_heard.size())];
    switch (below(4)) {
        case 0: return message;  // once more, at a wrong time
        case 1: {
            MessageWriter noise;
            noise.byte(static_cast<uint8_t>(below(kinds)));
            for (size_t i = below(30); i > 0; --i) noise.whole(_chance() >> below(64));
            return noise.bytes;
        }
        default: return invalidated(std::move(message));
    }
}

std::string Mischief::invalidated(std::string message) {
    for (size_t i = below(4); i > 0 && !message.empty(); --i) {
        char& byte = message[below(message.size())];
        switch (below(4)) {
            case 0: byte = static_cast<char>(_chance()); break;
            case 1: byte = static_cast<char>(byte ^ (1 << below(8))); break;
            case 2: byte = below(2) ? '\x7F' : '\xFF'; break;
            default: message.insert(below(message.size()), 1, byte);
        }
    }
    if (below(4) == 0) message.resize(below(message.size() + 1));
    if (below(8) == 0) message += _heard[below(_heard.size())];
    return message;
}

// Mostly with the right length, so that it is read at all; sometimes several together, or with any length.
std::string Mischief::framed(std::string message) {
    MessageWriter packet;
    packet.whole(below(20) ? message.size() : _chance() >> below(64));
    return packet.bytes + message;
}
