#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

// Every weather is met within a few uses, and each does something of its own to a rival near him.
TEST(ClimateStickTest, EveryWeatherReachesWhoStandsBeforeHim) {
    WeaponDuel duel(41);
    int seen = 0;
    for (const char* sign : {"vane/cloud", "vane/bubble", "vane/curl"}) {
        bool isIt = false;
        for (int tries = 0; tries < 40 && !isIt; ++tries) {
            duel.stepsUntil([&] { return duel.shows("ready"); });
            isIt = duel.shows(sign);
            duel.bringFoe(isIt ? 2.3f : 30);
            duel.push();
            const float place = duel.place(1), health = duel.health(1);
            duel.letGo();
            duel.ring.steps(95);
            if (isIt) seen += duel.health(1) < health || duel.place(1) > place + 3;
        }
        EXPECT_TRUE(isIt) << sign;
    }
    EXPECT_EQ(seen, 3);
}

}  // namespace
