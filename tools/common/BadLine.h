#pragma once
#include <atomic>
#include <chrono>
#include <cstdint>
#include <memory>
#include <queue>
#include <random>
#include <thread>
#include <vector>

// Passes real packets on between two ports of this device, late and not all of them, as a bad network would. Whoever should suffer from it
// connects to `listenAt` in place of the host's own port. It works on a thread of its own, in real time.
class BadLine {
public:
    struct Quality {
        double delay = 0, jitter = 0;  // seconds, one way
        double loss = 0;               // part of all packets
    };
    BadLine(uint16_t listenAt, uint16_t host, Quality quality);
    ~BadLine();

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
    uint16_t _host;
    Quality _quality;
    std::vector<Way> _ways;
    std::priority_queue<Packet> _under;
    std::minstd_rand _chance{1};
    std::atomic<bool> _isOver = false;
    std::thread _thread;
};
