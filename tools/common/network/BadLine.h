#pragma once
#include <atomic>
#include <chrono>
#include <cstdint>
#include <memory>
#include <netinet/in.h>
#include <queue>
#include <random>
#include <string>
#include <thread>
#include <vector>

// Passes real packets on between a port of this device and a host, late and not all of them, as a bad network
// would. Whoever should suffer from it connects to `port()` on this device in place of the host's own. It
// works on a thread of its own, in real time, and counts what passes.
class BadLine {
public:
    struct Quality {
        double delay = 0, jitter = 0;  // seconds, one way
        double loss = 0;               // part of all packets
    };
    // At port 0 it takes any that is free.
    BadLine(uint16_t listenAt, uint16_t host, Quality quality, const std::string& hostAddress = "127.0.0.1");
    ~BadLine();
    uint16_t port() const;
    enum Direction { toHost = 1, fromHost = 2, both = 3 };
    void cut(Direction where = both) { _cut = where; }  // nothing passes there any more, and nobody is told
    void mend() { _cut = 0; }

    // All that were sent, with what the network itself adds to a packet.
    uint64_t bytesToHost() const { return _toHost; }
    uint64_t bytesFromHost() const { return _fromHost; }

private:
    using Time = std::chrono::steady_clock::time_point;
    struct Packet {
        Time due;
        int socket;     // to leave by
        uint16_t port;  // of the joiner; 0: to the host
        std::vector<char> data;
        bool operator<(const Packet& other) const { return due > other.due; }
    };
    struct Way {
        uint16_t joiner;  // his port
        int socket;       // by which the host knows him
    };
    void work();
    void take(int socket, const Way* from);
    int socketFor(uint16_t joiner);
    void leave();

    int _front;
    sockaddr_in _host;
    Quality _quality;
    std::vector<Way> _ways;
    std::priority_queue<Packet> _under;
    std::minstd_rand _chance{1};
    std::atomic<uint64_t> _toHost = 0, _fromHost = 0;
    std::atomic<int> _cut = 0;
    std::atomic<bool> _isOver = false;
    std::thread _thread;
};
