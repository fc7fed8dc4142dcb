#include "engine/network/Post.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace engine {

namespace {
constexpr size_t largestPacket = 32 * 1024;
constexpr double packetsApart = 0.012;  // seconds; a fast screen would otherwise send many tiny ones
constexpr double questionsApart = 0.5;
// Seconds. Who has nothing else to say still lets the host know that he is there, so often that a silence is
// soon noticed, though some of that gets lost.
constexpr double signsApart = 0.055;
constexpr double patience = 5, loadingTime = 30;  // seconds, for an answer and until he is there
constexpr double longestSilence = 10;             // seconds
constexpr int mostComplaints = 10;
}  // namespace

void Connection::complain(const std::string& what) {
    const int most = stage == Stage::greeting ? 1 : mostComplaints;  // strangers come again and again
    if (++complaints <= most) logWarning("{}: {}", name, what);
    if (complaints == mostComplaints) logWarning("{}: more of that is no longer written here", name);
}

// ---- connections

void Post::open(std::unique_ptr<Transport> transport) {
    close();
    _transport = std::move(transport);
}

void Post::close() {
    for (const auto& c : _connections) {
        if (!c->isHere()) leave(*c), _transport->close(c->peer);
        c->stage = Connection::Stage::closed;
    }
    _transport.reset();
    _connections.clear();
    _own.clear();
    _arrived.clear();
    _flushed = 0;
    holding = false;
}

Connection& Post::addOwn() {
    return *_connections.emplace_back(std::make_shared<Connection>(Connection::here, "this device"));
}

std::shared_ptr<Connection> Post::of(int peer) const {
    for (const auto& c : _connections)
        if (c->peer == peer) return c;
    return nullptr;
}

void Post::refuse(Connection& connection) {
    leave(connection);
    _transport->close(connection.peer);
    const std::shared_ptr<Connection> gone = of(connection.peer);
    gone->stage = Connection::Stage::closed;
    std::erase(_connections, gone);
}

// ---- sending

void Post::send(Connection& to, MessageKind kind, const MessageWriter& message) {
    if (to.stage == Connection::Stage::closed) return;
    if (to.isHere()) return _own.push_back({kind, message.bytes}), void();
    MessageWriter head;
    head.whole(message.bytes.size() + 1);
    head.byte(static_cast<uint8_t>(kind));
    to.waiting += head.bytes;
    to.waiting += message.bytes;
    if (to.waiting.size() > largestPacket) leave(to);
}

void Post::sendLatest(Connection& to, MessageKind kind, const MessageWriter& message) {
    if (to.isHere()) return;
    _transport->send(to.peer, Channel::latest, static_cast<char>(kind) + message.bytes);
    to.toldAt = _transport->seconds();
}

void Post::leave(Connection& connection) {
    if (connection.waiting.empty()) return;
    _transport->send(connection.peer, Channel::ordered, connection.waiting);
    connection.waiting.clear();
    connection.toldAt = _transport->seconds();
}

void Post::flush() {
    if (!_transport) return;
    const double now = _transport->seconds();
    if (now - _flushed < packetsApart) return;
    _flushed = now;
    const bool isHost = of(Connection::here) != nullptr;
    for (const auto& c : _connections) {
        if (c->isHere()) continue;
        leave(*c);
        if (!isHost) showUp(*c);
    }
    _transport->flush();
}

// ---- receiving

void Post::deliverOwn() {
    if (holding || _own.empty()) return;
    const std::deque<Own> now = std::exchange(_own, {});
    for (const Own& message : now) {
        const std::shared_ptr<Connection> own = of(Connection::here);
        if (!own) return;  // a message has ended the match
        give(*own, message.kind, message.message);
    }
}

void Post::lose(const std::shared_ptr<Connection>& connection) {
    std::erase(_connections, connection);
    _receiver.closed(*connection);
    connection->stage = Connection::Stage::closed;
}

// Who connects and then says nothing would keep a place from others; so would who is let in and never comes.
// And who never gets to the scene that the host has gone to would leave him waiting there. Whose device has
// slept too long was given up meanwhile, and the transport may notice that only half a minute later.
void Post::dropSilent() {
    if (!_transport) return;
    const double now = _transport->seconds();
    for (const auto& c : std::vector(_connections)) {
        const bool isComing = c->stage == Connection::Stage::admitted && !c->isHere();
        const double most = c->stage == Connection::Stage::greeting ? patience : isComing ? loadingTime : 1e9;
        if ((now - c->since > most || silenceOf(*c) > longestSilence) && _transport) {
            _transport->close(c->peer, false);
            lose(c);
        }
    }
}

void Post::receive() {
    for (Transport::Event event; _transport && _transport->receive(event);) {
        const std::shared_ptr<Connection> from = of(event.peer);
        if (from) from->heardAt = _transport->seconds();
        const bool isLatest = event.kind == Transport::Event::message && event.channel == Channel::latest;
        if (!isLatest) {
            _arrived.push_back({std::move(event)});
            continue;
        }
        if (from && !event.data.empty())
            give(*from, static_cast<MessageKind>(event.data[0]), std::string_view(event.data).substr(1));
    }
    while (!holding && !_arrived.empty()) takeNext();
    if (!holding) dropSilent();
}

// A message may end the match or begin a load, so nothing of this class is held while it is handled.
void Post::takeNext() {
    Arrived& next = _arrived.front();
    const int peer = next.event.peer;
    if (next.event.kind == Transport::Event::opened) {
        _arrived.pop_front();
        const auto connection =
            _connections.emplace_back(std::make_shared<Connection>(peer, _transport->nameOf(peer)));
        connection->since = connection->heardAt = _transport->seconds();
        return _receiver.opened(*connection);
    }
    const std::shared_ptr<Connection> from = of(peer);
    if (next.event.kind == Transport::Event::closed || !from) {
        const Transport::Event event = std::move(next.event);
        _arrived.pop_front();
        if (event.kind != Transport::Event::closed) return;
        const auto gone = from ? from : std::make_shared<Connection>(peer, "nobody");
        gone->hasLeft = event.isOnPurpose;
        return lose(gone);
    }
    MessageReader packet(std::string_view(next.event.data).substr(next.read));
    const std::string message(packet.raw(packet.whole()));
    next.read = next.event.data.size() - packet.left();
    if (packet.left() == 0) _arrived.pop_front();
    if (message.empty()) from->complain("sent a broken packet");
    else give(*from, static_cast<MessageKind>(message[0]), std::string_view(message).substr(1));
}

void Post::give(Connection& from, MessageKind kind, std::string_view bytes) {
    MessageReader message(bytes);
    if (kind == MessageKind::ping && message.left() == 0) return;
    if (kind == MessageKind::ping) {
        MessageWriter pong;
        pong(message.take<uint32_t>());
        return sendLatest(from, MessageKind::pong, pong);
    }
    if (kind == MessageKind::pong) return answered(from, message.take<uint32_t>());
    _receiver.take(from, kind, message);
    if (!message.good()) from.complain("sent a message that can't be read");
}

// ---- how long the way is, and whether there is one

double Post::silenceOf(const Connection& connection) const {
    return connection.isHere() || !_transport ? 0 : _transport->seconds() - connection.heardAt;
}

uint32_t Post::microseconds() const {
    return static_cast<uint32_t>(static_cast<uint64_t>(_transport->seconds() * 1e6));
}

// Now and then he asks, and the answer tells how long the way is.
void Post::showUp(Connection& host) {
    const double now = _transport->seconds();
    const bool asks = now - host.askedAt >= questionsApart;
    if (!asks && now - host.toldAt < signsApart) return;
    MessageWriter message;
    if (asks) {
        host.askedAt = now;
        message(microseconds());
    }
    sendLatest(host, MessageKind::ping, message);
}

void Post::answered(Connection& host, uint32_t askedAt) const {
    const double took = (microseconds() - askedAt) / 1000.0;
    host.roundTrip = host.roundTrip == 0 ? took : host.roundTrip * 0.75 + took * 0.25;
}

}  // namespace engine
