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

struct BlueSkillTest : testing::Test {
    BlueSkillTest() {
        duel.give(65).alwaysDraw(0);
        duel.ring.fighter(1).object().hide();
        duel.ring.steps(152);
        EXPECT_TRUE(duel.find("second/blue light")->isShown());
        duel.useSkill();
    }
    static size_t pipes() { return WeaponDuel::sentOut<Game::DelayedStrike>().size(); }
    WeaponDuel duel;
};

TEST_F(BlueSkillTest, HeStaysWhereHeIsWhateverHePushes) {
    duel.ring.steps(10);
    const float start = duel.place(0);
    duel.ring.stick().pushed = {0.25f, 0};
    duel.ring.steps(130);
    EXPECT_NEAR(duel.place(0), start, 0.3f);
}

TEST_F(BlueSkillTest, ThePipeSpraysAsLongAsTheSkillLasts) {
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(100);
    duel.weapons[1]->ExitDisarm();
    EXPECT_NEAR(duel.stepsUntil([] { return pipes() == 0; }), 150, 2);
    EXPECT_FALSE(Game::isBraced(duel.ring.fighter()));
}

}  // namespace
