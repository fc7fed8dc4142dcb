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
        duel.push({0, 0.25f});
        const Vec2 aimedAt = duel.weapon().position2() + Vec2(0, 10);
        duel.letGo();
        duel.ring.steps(30);
        EXPECT_FALSE(duel.shows("blue"));
        EXPECT_NE(duel.shows("yellow"), blue) << "its light stays on";
        const auto strikes = WeaponDuel::sentOut<Game::DelayedStrike>();
        EXPECT_EQ(strikes.size(), blue ? 1u : 0u);
        EXPECT_EQ(WeaponDuel::sentOut<Game::ThrownBullet>().empty(), blue);
        EXPECT_EQ(Game::isBraced(duel.ring.fighter()), blue);
        if (blue) {
            EXPECT_LT(distance(strikes.front()->object().position2(), aimedAt), 0.1f);
        }
        ++(blue ? pipes : nuts);
        duel.ring.steps(125);
        EXPECT_EQ(WeaponDuel::sentOut<Game::ThrownBullet>().size(), blue ? 0u : 13u);
        EXPECT_FALSE(Game::isBraced(duel.ring.fighter()));
    }
    EXPECT_GT(pipes, 0);
    EXPECT_GT(nuts, 0);
}

}  // namespace
