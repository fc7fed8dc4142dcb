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

TEST(RoboticArmTest, ThePipeStandsBeforeWhatIsInItsWay) {
    WeaponDuel duel;
    duel.give(65).alwaysDraw(0);
    duel.ring.fighter(1).object().hide();
    duel.ring.addBox("mur", {duel.place(0) + 7, 5}, {1, 10});
    for (const Vec2 aim : {Vec2(0.25f, 0), Vec2(0.15f, -0.2f)}) {
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        duel.useSkill(aim);
        const Vec2 pipe = WeaponDuel::sentOut<Game::DelayedStrike>().at(0)->object().position2();
        EXPECT_LT(pipe.x, duel.place(0) + 6.5f);
        EXPECT_GT(pipe.y, 0);
    }
}

// Each shot is turned a little further than the last.
TEST(RoboticArmTest, EachSkillBeginsToThrowStraight) {
    WeaponDuel duel;
    duel.give(65).alwaysDraw(1);
    duel.ring.fighter(1).object().hide();
    for (int use = 0; use < 16; ++use) {
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        duel.ring.steps(1);
        duel.ring.stick().pushed = {0, 0.25f};
        duel.ring.steps(20);
        duel.letGo();
        duel.stepsUntil([] { return !WeaponDuel::sentOut<Game::ThrownBullet>().empty(); });
        const Object& nut = WeaponDuel::sentOut<Game::ThrownBullet>().front()->object();
        EXPECT_NEAR(nut.get<Body>()->velocity().degrees(), 90, 12) << use;
    }
}

}  // namespace
