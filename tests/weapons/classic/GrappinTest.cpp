#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct GrappinTest : testing::Test {
    bool isOut() const { return duel.ring.fighter().object().find("hook")->isShown(); }
    WeaponDuel duel{3};
};

TEST_F(GrappinTest, DrawsHimToAWall) {
    const float start = duel.place(0);
    duel.ring.addBox("mur", {start + 9, 3}, {1, 6});
    duel.untilReady();
    duel.useSkill();
    EXPECT_TRUE(isOut());
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 120);
    EXPECT_GT(duel.place(0), start + 4);
}

TEST_F(GrappinTest, DrawsWhomItMeets) {
    duel.bringFoe(7);
    const float start = duel.place(1);
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.health(1) < 1; }, 100);
    const float once = duel.health(1);
    EXPECT_FLOAT_EQ(once, 0.9f);
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 150);
    EXPECT_LT(duel.place(1), start - 2);
    EXPECT_EQ(duel.health(1), once);
}

TEST_F(GrappinTest, ComesBackWithNothing) {
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    EXPECT_NEAR(duel.stepsUntil([&] { return !isOut(); }), 60, 2);
}

}  // namespace
