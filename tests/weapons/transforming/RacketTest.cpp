#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

// He stands still and lets it swing.
TEST(RacketTest, WhirlsByItselfForFourSeconds) {
    WeaponDuel duel(10);
    duel.untilReady();
    duel.push();
    duel.letGo();
    float turned = 0, before = duel.weapon().degrees();
    for (int step = 0; step < 190; ++step) {
        duel.ring.steps(1);
        const float now = duel.weapon().degrees();
        turned += wrappedDegrees(now - before);
        before = now;
    }
    EXPECT_LT(turned, -720) << "clockwise: down before him";
    duel.ring.steps(20);
    EXPECT_TRUE(duel.shows("fly")) << "it gets away when it is over";
}

}  // namespace
