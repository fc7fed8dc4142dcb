#pragma once
#include "profile/economy/RedDot.h"
#include "profile/economy/Things.h"

// What pages tempt the player with: one of the things that he still lacks or, once he has all, any of them.
class Prizes {
public:
    using Ids = Things::Ids;

    void start(const Ids& all, const Ids& owned);
    int draw() const;  // 0 when there are none
    // The player got this; `all` is what begins anew after the last one. Shows the red dot if it was a prize.
    void won(int id, const Ids& all, RedDot& redDot);
    bool isNothingMissing() const { return _isNothingMissing; }

private:
    Ids _ids;
    bool _isNothingMissing = false;
};
