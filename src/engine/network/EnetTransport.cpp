#include "engine/network/Transport.h"

#include <algorithm>
#include <chrono>
#include <enet/enet.h>
#include <utility>
#include <vector>

namespace engine {

namespace {

constexpr const char* scheme = "enet";
constexpr size_t channels = 2;
constexpr enet_uint32 onPurpose = 1;  // said when a connection is closed; a silent one says nothing
// From one address, or a single device could take all places. A game that has died keeps its own for a while.
constexpr size_t mostOfOneAddress = 2;
constexpr size_t largestPacket = 256 * 1024, mostWaiting = 1024 * 1024;
constexpr enet_uint32 lostAfter = 5000, lostAtLast = 10000;  // milliseconds without an answer
// It only looks when it tries once more, each time after twice as long; with more patience a slow line would
// be given up too late.
constexpr enet_uint32 patience = 2;
// Milliseconds. In a match only a dead line is as quiet, and nothing waits as long for its answer. In a room
// the host is as quiet, too; there at most a small packet goes out twice.
constexpr enet_uint32 longestPause = 300;

class EnetTransport final : public Transport {
public:
    ~EnetTransport() override {
        if (!_host) return;
        // Who was closed a moment ago hears of it, and why: first leaves what still waits for him, then that.
        enet_host_flush(_host);
        enet_host_flush(_host);
        for (size_t i = 0; i < _host->peerCount; ++i) {
            ENetPeer& peer = _host->peers[i];
            const bool wasClosed = peer.state == ENET_PEER_STATE_DISCONNECT_LATER;
            enet_peer_disconnect_now(&peer, wasClosed ? peer.eventData : onPurpose);
        }
        enet_host_destroy(_host);
    }

    bool listen(uint16_t port, int peers) override {
        ENetAddress address{ENET_HOST_ANY, port};
        return open(&address, static_cast<size_t>(peers));
    }

    bool connect(const Uri& host) override {
        ENetAddress address{};
        address.port = host.port;
        if (host.scheme != scheme || enet_address_set_host(&address, host.host.c_str()) != 0) return false;
        ENetPeer* peer = open(nullptr, 1) ? enet_host_connect(_host, &address, channels, 0) : nullptr;
        if (peer) enet_peer_timeout(peer, patience, lostAfter, lostAfter);
        return peer;
    }

    void send(int peer, Channel channel, std::string_view data) override {
        const enet_uint32 kind = channel == Channel::ordered ? enet_uint32{ENET_PACKET_FLAG_RELIABLE} : 0;
        ENetPacket* packet = enet_packet_create(data.data(), data.size(), kind);
        if (enet_peer_send(&_host->peers[peer], static_cast<enet_uint8>(channel), packet) != 0)
            enet_packet_destroy(packet);
    }

    void flush() override { enet_host_flush(_host); }

    bool receive(Event& next) override {
        ENetEvent event;
        while (enet_host_service(_host, &event, 0) > 0) {
            next = {Event::message, static_cast<int>(event.peer - _host->peers), Channel::ordered, {}};
            hear(*event.peer);
            if (event.type == ENET_EVENT_TYPE_CONNECT) {
                next.kind = Event::opened;
                enet_peer_timeout(event.peer, patience, lostAfter, lostAtLast);
                // So that it drops nothing itself.
                enet_peer_throttle_configure(event.peer, 5000, ENET_PEER_PACKET_THROTTLE_SCALE, 0);
            } else if (event.type == ENET_EVENT_TYPE_DISCONNECT) {
                next.kind = Event::closed;
                next.isOnPurpose = event.data == onPurpose;
            } else {
                next.channel = event.channelID == 0 ? Channel::ordered : Channel::latest;
                next.data.assign(reinterpret_cast<const char*>(event.packet->data), event.packet->dataLength);
                enet_packet_destroy(event.packet);
            }
            return true;
        }
        return false;
    }

    void close(int peer, bool isOnPurpose) override {
        enet_peer_disconnect_later(&_host->peers[peer], isOnPurpose ? onPurpose : 0);
    }

    Uri address() const override { return {scheme, "0.0.0.0", _host->address.port, {}}; }

    double seconds() const override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }

    std::string nameOf(int peer) const override {
        char text[64] = "?";
        enet_address_get_host_ip(&_host->peers[peer].address, text, sizeof text);
        return text;
    }

private:
    // ENet doubles the time between its tries, and looks at none before the oldest is due. So after a silence
    // all that is ordered would stay away for up to as long again, and a line that is back might even be
    // given up. Whatever has no time to wait is sent at once, and its tries begin anew: after a silence all
    // of it, otherwise what has waited too long for an answer, since only the way to him may be silent.
    void hear(ENetPeer& peer) {
        const enet_uint32 now = _host->serviceTime;
        const bool wasSilent = now - std::exchange(_heardAt[peer.incomingPeerID], now) > longestPause;
        const enet_uint32 answerTime = peer.roundTripTime + 4 * peer.roundTripTimeVariance;
        const enet_uint32 longestWait = wasSilent ? 0 : std::max(longestPause, answerTime);
        ENetList& sent = peer.sentReliableCommands;
        for (ENetListIterator i = enet_list_begin(&sent); i != enet_list_end(&sent); i = enet_list_next(i)) {
            auto& command = *reinterpret_cast<ENetOutgoingCommand*>(i);
            if (now - command.sentTime < longestWait) continue;
            command.roundTripTimeout = 0;
            peer.nextTimeout = now;
        }
    }

    bool open(const ENetAddress* address, size_t peers) {
        if (enet_initialize() != 0) return false;
        _host = enet_host_create(address, peers, channels, 0, 0);
        if (!_host) return false;
        _host->maximumPacketSize = largestPacket;
        _host->maximumWaitingData = mostWaiting;
        _host->duplicatePeers = mostOfOneAddress;
        _heardAt.resize(peers);
        return true;
    }

    ENetHost* _host = nullptr;
    std::vector<enet_uint32> _heardAt;  // each peer; ENet's time
};

}  // namespace

std::unique_ptr<Transport> Transport::onEnet() {
    return std::make_unique<EnetTransport>();
}

}  // namespace engine
