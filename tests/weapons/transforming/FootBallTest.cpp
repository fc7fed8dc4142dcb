#include "match/weapons/takeButtons.h"

#include <gtest/gtest.h>

namespace {

struct FootBallTest : testing::Test {
    float fromHisFeet() const {
        const PlayerRoot& him = duel.ring.fighter();
        return distance(duel.weapon().position2(),
                        (him.tranLeftPied->position2() + him.tranRightPied->position2()) / 2);
    }
    WeaponDuel duel{53, 1};
};

TEST_F(FootBallTest, StaysAtHisFeetUntilHeKicksItAndComesBack) {
    duel.ring.steps(151);
    EXPECT_LT(fromHisFeet(), 0.7f);
    duel.push({0.2f, 0.15f});
    duel.letGo();
    duel.ring.steps(20);
    EXPECT_GT(fromHisFeet(), 4);
    EXPECT_EQ(duel.weapon().layer(), 18) << "a bullet while it flies";
    duel.ring.steps(83);
    EXPECT_LT(fromHisFeet(), 0.7f) << "after two seconds";
    EXPECT_EQ(duel.weapon().layer(), 9);
    duel.push();
    duel.letGo();
    duel.ring.steps(20);
    EXPECT_GT(fromHisFeet(), 4) << "at once again";
}

TEST_F(FootBallTest, TheButtonIsGreyUntilTheFirstKickAndFillsInLaterRounds) {
    const SkillButton& button = takeButtons(duel);
    duel.give(8);
    duel.give(53);
    EXPECT_NEAR(duel.stepsUntil([&] { return button.IsActiveState(); }), 150, 1);
    EXPECT_FALSE(button.isCooling());
    duel.give(53);
    EXPECT_TRUE(button.IsActiveState());
    EXPECT_NEAR(duel.stepsUntil([&] { return !button.isCooling(); }), 100, 2);
}

TEST_F(FootBallTest, NoKickInTheFirstThreeSeconds) {
    duel.ring.steps(140);
    duel.push();
    duel.letGo();
    const Vec2 place = duel.weapon().position2();
    duel.push({-0.25f, 0});
    duel.ring.steps(90);
    EXPECT_LT(distance(duel.weapon().position2(), place), 0.2f) << "it lies there for two seconds";
    duel.ring.steps(15);
    EXPECT_LT(fromHisFeet(), 0.8f);
}

}  // namespace
