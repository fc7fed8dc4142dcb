#pragma once
#include "common/network/InStep.h"

// A run of a player's game in which he meets a friend over the network, who is new to it. They fight one
// round, the host leaves, and both must find their way on.
class NetworkEvening {
public:
    struct Around {
        std::function<void()> started, ending;  // in his own game: when its services run, and last of all
    };
    // Seconds until the referee gives him the round.
    NetworkEvening(const AppSettings& own, bool isHost, float roundLimit, Around around);

    InStep::Troubles play();

private:
    void playPart(bool isHe);

    const bool _isHost;
    const float _roundLimit;
    const Around _around;
    SimulatedLine _line;
    GameThread _own, _friend;
    InStep _step;
    std::atomic<int> _free = 0;
};
