#pragma once
#include "common/players/Evening.h"

// An evening of a player of grade 4 who is after prizes, with nothing but touches. He takes rewards of the season pass on both tracks, spins the
// wheel in all three ways, watches a video for gold, buys what the showcase offers, draws another daily task and does one, buys a weapon that is
// recommended after a round, and declines the next ones.
class PrizeEvening : public Evening {
public:
    using Evening::Evening;

    void play();

private:
    void takePassRewards();
    void spinWheel();
    void takePrize();
    void buyFromShowcase();
    void fight();
    void declineOffer();
};
