#include "match/weapons/WeaponDuel.h"

#include "match/fighter/brace.h"
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/ThrownBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(RoboticArmTest, TheLightTellsWhichSkillComes) {
    WeaponDuel duel(65);
    duel.ring.fighter(1).object().hide();
    int pipes = 0, nuts = 0;
    for (int round = 0; round < 12; ++round) {
        duel.stepsUntil([&] { return duel.shows("blue") || duel.shows("yellow"); });
        const bool blue = duel.shows("blue");
        EXPECT_NE(blue, duel.shows("yellow"));
        duel.useSkill();
        duel.ring.steps(30);
        const auto strikes = WeaponDuel::sentOut<Game::DelayedStrike>();
        EXPECT_EQ(strikes.size(), blue ? 1u : 0u);
        EXPECT_EQ(WeaponDuel::sentOut<Game::ThrownBullet>().empty(), blue);
        EXPECT_EQ(Game::isBraced(duel.ring.fighter()), blue);
        if (blue) {
            EXPECT_NEAR(strikes.front()->object().position().y, 0, 0.1f) << "it stands on the ground";
        }
        ++(blue ? pipes : nuts);
        duel.ring.steps(130);
        EXPECT_FALSE(Game::isBraced(duel.ring.fighter()));
    }
    EXPECT_GT(pipes, 0);
    EXPECT_GT(nuts, 0);
}

}  // namespace
