/*
 * Throws weapon 6 at a rival, at a wall and at nothing, and times its return to the hand. A hit
 * costs 0.2 of health, and being carried into a wall costs the same again. The return is read from
 * the hinge, which is enabled once the weapon is back with its thrower.
 */
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct TridentTest : testing::Test {
    WeaponDuel duel{6};
};

TEST_F(TridentTest, TakesOneAlongAndPinsHimToTheWall) {
    duel.bringFoe(5);
    const float start = duel.place(1);
    duel.ring.addBox("mur", {start + 5, 5}, {1, 10});
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.health(1) < 1; });
    const float once = 1 - duel.health(1);
    EXPECT_NEAR(once, 0.2f, 0.001f);
    // The limit lies midway between one hit and two: with 0.2 lost at first, health must fall
    // below 0.7, which only a second hit brings about.
    duel.stepsUntil([&] { return duel.health(1) < 1 - 1.5f * once; }, 60);
    EXPECT_NEAR(1 - duel.health(1), 2 * once, 0.01f);
    EXPECT_GT(duel.place(1), start + 1);
    duel.ring.steps(15);
    EXPECT_TRUE(duel.weapon().get<HingeJoint>()->isEnabled());
    duel.ring.steps(5);
    EXPECT_LT(distance(duel.weapon().position2(), duel.ring.fighter().tranHandLeft->position2()), 0.3f);
    EXPECT_GT(duel.place(1) - duel.place(0), 3) << "he is let go";
}

TEST_F(TridentTest, WhoWalksIntoItWhileItSticksInAWallIsPinnedThere) {
    duel.ring.addBox("mur", {duel.place(0) + 9, 5}, {1, 10});
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.find("paper")->isShown(); });
    duel.ring.steps(20);
    const Vec2 stuck = duel.weapon().position2();
    // bringFoe counts from the thrower, so the world position is turned into a distance; the rival
    // lands 1 unit beyond the stuck weapon.
    duel.bringFoe(stuck.x + 1 - duel.place(0));
    duel.stepsUntil([&] { return duel.health(1) < 1; }, 3);
    duel.ring.steps(22);
    EXPECT_EQ(duel.weapon().position2(), stuck);
    EXPECT_NEAR(duel.health(1), 0.8f, 0.001f);
    // With the 22 steps above, it lets go about 25 steps after the hit, half a second. Until then
    // it doesn't move at all and hurts him only once.
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 3, 2);
}

TEST_F(TridentTest, ComesBackAfterASecondWithNobody) {
    duel.untilReady();
    duel.useSkill({0.25f, 0.1f});
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 50, 2);
}

}  // namespace
