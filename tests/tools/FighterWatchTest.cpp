/*
 * Holds a fighter at one height for a number of steps and reads the first complaint of the watch:
 * at 32 he may stay 100 steps but not 200, at 20 even 400.
 */
#include "common/fights/Fight.h"
#include "match/fighter/PlayerRoot.h"

#include <gtest/gtest.h>

namespace {

// What is wrong with a fighter who is so high for so long.
std::string seenAt(float height, int steps) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    const PlayerRoot& fighter = duel.fighter(0);
    Findings findings;
    FighterWatch watch(fighter, findings);
    for (int step = 0; step < steps; ++step) {
        const Body& hips = *fighter.corpsDeAutreStick;
        // The hips are moved by a difference, not to a place: from 2 they need 30 to reach 32.
        const_cast<Body&>(hips).teleportGroup({0, height - hips.position().y});
        watch.step(static_cast<float>(step) * Clock::step);
    }
    return findings.wrong.empty() ? "" : findings.wrong.front();
}

}  // namespace

TEST(FighterWatchTest, WhoIsThrownAboveThePictureMayComeDownAgain) {
    EXPECT_EQ(seenAt(32, 100), "");
    EXPECT_EQ(seenAt(20, 400), "");
    EXPECT_EQ(seenAt(32, 200), "fighter 1: doesn't come down (3.00 s)");
}
