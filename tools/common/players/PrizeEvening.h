#pragma once
#include "common/players/Evening.h"

// An evening of a player of grade 4 who is after prizes, with nothing but touches. He takes rewards of the
// season pass on both tracks, spins the wheel in all three ways, watches a video for gold, buys what the
// showcase offers, draws another daily task and does one, buys a weapon that is recommended after a round,
// and declines the next ones.
class PrizeEvening : public Evening {
public:
    using Evening::Evening;

    void play();

    // What he does on other days too: on the season pass, and at the wheel.
    bool takeFromPass(bool isAdvanced);  // false when nothing waits on that track
    void watchForPass();
    void spin(const std::string& way);  // "free", "video" or "gold"

    static inline const std::string pass = "Canvas/MidUI/LevelPassView/safe/",
                                    wheel = "Canvas/MidUI/TurnTableMainView/safe/";

private:
    void takePassRewards();
    void spinWheel();
    void buyFromShowcase();
    void fight();
    void declineOffer();
};
