#pragma once
#include "engine/network/Transport.h"
#include "engine/prelude.h"

#include <map>
#include <mutex>
#include <random>

// A network within the program: games that run in it, each on its own thread, reach each other over it, as
// bad as it is told to be. Time is that of the games, so a match over it is the same each time when the games
// run in step.
//
//     the<Network>().makeTransport = [&] { return line.end(); };
class SimulatedLine {
public:
    struct Quality {
        double delay = 0;   // seconds, one way
        double jitter = 0;  // seconds more, at most
        double loss = 0;    // part of all packets; what must arrive is sent again and comes later
    };
    void set(Quality quality);
    // Nothing passes any more; both ends notice it by the silence, as they do when a game just vanishes.
    void cut();
    // Nothing passes for so many seconds, by the caller's clock. What must arrive does so afterwards.
    void fallSilent(double seconds);
    std::unique_ptr<Transport> end();  // one for each match

    struct Counted {
        uint64_t bytes = 0, packets = 0;
    };
    Counted toHost() const;  // everything so far
    Counted fromHost() const;

private:
    class End;
    struct Packet {
        Transport::Event event;
        double arrives;
    };
    // One direction between two ends.
    struct Way {
        End* to = nullptr;
        int peer = 0;  // what the sender is called there
        std::vector<Packet> under;
        double lastOrdered = 0, lastLatest = 0;
    };
    void put(Way& way, Transport::Event event, double now);

    mutable std::mutex _mutex;
    Quality _quality;
    bool _isCut = false;
    double _silentUntil = 0;
    std::minstd_rand _chance{1};
    std::map<uint16_t, End*> _listening;
    Counted _toHost, _fromHost;
};
