#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

// He stands still and lets it swing, however far he has walked.
TEST(RacketTest, WhirlsByItselfForFourSeconds) {
    for (const float way : {1.0f, -1.0f})
        for (const int walked : {3, 15, 29, 39, 59}) {
            WeaponDuel duel(10);
            duel.untilReady();
            for (int step = 0; step < walked; ++step) duel.push({0.25f * way, 0});
            duel.letGo();
            float turned = 0, before = duel.weapon().degrees();
            for (int step = 0; step < 190; ++step) {
                duel.ring.steps(1);
                const float now = duel.weapon().degrees();
                turned -= wrappedDegrees(now - before) * way;
                before = now;
            }
            EXPECT_GT(turned, 720) << "down before him, after " << walked << " steps";
            duel.ring.steps(20);
            EXPECT_TRUE(duel.shows("fly")) << "it gets away when it is over";
        }
}

}  // namespace
