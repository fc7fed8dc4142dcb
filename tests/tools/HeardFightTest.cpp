/*
 * Tests the measure of loudness against known values, and listens to six fights with different
 * seeds for anything wrong with their sound.
 */
#include "common/sound/HeardFight.h"

#include "common/running/onAllCores.h"

#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

namespace {

// The norm's own example: 997 Hz as loud as can be, on one side only, is -3.01.
TEST(LoudnessTest, AgreesWithTheNorm) {
    // A tenth of the volume is 20 dB less: -3.01 - 20 = -23.01.
    for (const auto& [volume, expected] : {std::pair{1.0, -3.01}, {0.1, -23.01}}) {
        Loudness loudness;
        std::vector<float> samples;
        for (int i = 0; i < 5 * Mix::rate; ++i) {
            // The two sides alternate, so the 0 after each value is the silent one.
            samples.push_back(
                static_cast<float>(volume * std::sin(2 * std::numbers::pi * 997 * i / Mix::rate)));
            samples.push_back(0);
        }
        loudness.add(samples);
        EXPECT_NEAR(loudness.whole(), expected, 0.05);
        EXPECT_NEAR(loudness.loudest(), expected, 0.05);
    }
}

TEST(HeardFightTest, HeavyBlowsAreHeardAndNothingRattles) {
    std::vector<HeardFight> fights(6);
    // Each call writes to its own place in a vector that already has its full size, so no lock is
    // needed. The fights have 2, 3, 4, 2, 3 and 4 fighters.
    onAllCores(fights.size(), [&](size_t i) { fights[i] = listen({.seed = 11 + i, .fighters = 2 + i % 3}); });
    for (const HeardFight& fight : fights) {
        EXPECT_GT(fight.asked.size(), 20u);
        EXPECT_EQ(fight.wrong, std::vector<std::string>()) << "seed " << fight.seed;
    }
}

}  // namespace
