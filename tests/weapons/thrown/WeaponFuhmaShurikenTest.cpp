/*
 * Follows weapon 48 through its whole cycle: it flies out, hangs in the air, comes back dark and
 * recovers in the hand. The fixture throws it diagonally in its constructor, so each of its tests
 * starts with the weapon already in the air. Those that need another throw first wait for the
 * catch and for the ready sign. Rivals, a new round and disarming then break into the cycle at
 * chosen steps.
 */
#include "match/weapons/WeaponDuel.h"

#include "engine/draw/Sprite.h"
#include "match/fighter/CollisionWeapon.h"

#include <gtest/gtest.h>

namespace {

struct WeaponFuhmaShurikenTest : testing::Test {
    WeaponFuhmaShurikenTest() {
        duel.untilReady();
        duel.push({0.1f, 0.1f});
        duel.letGo();
    }
    Vec2 place() const { return duel.weapon().position2(); }
    bool isOut() const { return !duel.weapon().get<HingeJoint>()->isEnabled(); }
    bool isDark() const { return duel.weapon().find("spin/picture")->get<Sprite>()->color.r < 1; }
    float size() const { return duel.weapon().localScale().x; }
    WeaponDuel duel{48};
};

TEST_F(WeaponFuhmaShurikenTest, FliesWhereHeAimedHangsAndComesBackDark) {
    const Vec2 start = place();
    EXPECT_TRUE(isOut());
    EXPECT_EQ(size(), 2);
    duel.ring.steps(51);
    const Vec2 far = place();
    // The aim was (0.1, 0.1), so the 5 units split evenly, about 3.5 to the right and 3.5 up.
    EXPECT_NEAR(distance(start, far), 5, 0.25f);
    EXPECT_NEAR(far.x - start.x, far.y - start.y, 0.2f);
    EXPECT_TRUE(duel.shows("eyes"));
    // One second of flight and two of hanging make 150 steps. Step 149 finds it still in place and
    // bright, step 153 dark, at its normal size and on its way home.
    duel.ring.steps(98);
    EXPECT_LT(distance(place(), far), 0.11f);
    EXPECT_FALSE(isDark());
    duel.ring.steps(4);
    EXPECT_TRUE(isDark());
    EXPECT_EQ(size(), 1);
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 40);
    // Recovery is counted from the catch, not from the throw: 300 steps, or six seconds, during
    // which it stays dark.
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 300, 2);
    EXPECT_FALSE(isDark());
    EXPECT_LT(distance(place(), duel.ring.fighter().tranHandLeft->position2()), 0.1f);
}

TEST_F(WeaponFuhmaShurikenTest, ARivalWhoRunsIntoItIsHurtAndDoesNotShiftIt) {
    duel.stepsUntil([&] { return !isOut(); });
    duel.stepsUntil([&] { return duel.shows("ready"); });
    duel.useSkill();
    duel.ring.steps(53);
    const Vec2 far = place();
    duel.bringFoe(far.x + 4 - duel.place(0));
    duel.ring.stick(1).pushed = {-0.25f, 0};
    // 53 and 90 make 143 steps, just short of the 150 at which it would set off by itself. So any
    // shift could only come from the rival.
    duel.ring.steps(90);
    EXPECT_LT(duel.health(1), 1);
    EXPECT_LT(distance(place(), far), 0.001f);
}

// Without the fixture, whose constructor would already have thrown the weapon before the rival
// stands in place.
TEST(FlyingShurikenTest, PushesARivalAlongAndLeavesHimWhole) {
    WeaponDuel duel{48};
    duel.bringFoe(4);
    duel.untilReady();
    const float start = duel.place(1);
    duel.useSkill();
    for (int i = 0; i < 60; ++i) {
        duel.ring.steps(1);
        // Looked at after every single step, since a limb pulled away for a moment would be back
        // in place by the end.
        ASSERT_LT(widestGap(duel.ring.fighter(1)), 0.1f);
    }
    EXPECT_GT(duel.place(1), start + 2);
}

// All that it lies against is touched anew when it is caught.
TEST_F(WeaponFuhmaShurikenTest, CaughtBesideARivalItDealsNoBlowForEachPartOfHim) {
    const auto touch = [&] {
        Collider& head = *duel.ring.fighter(1).tranHead->get<Collider>();
        // The collision is reported by hand, so the blow depends on the time since the catch and
        // not on where the two happen to stand.
        duel.weapon().get<CollisionWeapon>()->collisionEnter(
            {*duel.weapon().get<Collider>(), head, {}, {5, 0}});
        return duel.health(1);
    };
    duel.stepsUntil([&] { return !isOut(); });
    EXPECT_EQ(touch(), 1);
    duel.ring.steps(6);
    EXPECT_LT(touch(), 1);
}

TEST_F(WeaponFuhmaShurikenTest, ANewRoundBringsItBack) {
    // Past step 153, so it is dark and flying home when the round begins.
    duel.ring.steps(160);
    EXPECT_TRUE(isDark());
    duel.give(48);
    EXPECT_FALSE(isDark());
    EXPECT_FALSE(isOut());
    // It starts from the fighter's own place, not from the hand, and needs a few steps to get
    // there.
    EXPECT_EQ(place(), duel.ring.fighter().playerDirection->object().position2());
    duel.ring.steps(5);
    EXPECT_LT(distance(place(), duel.ring.fighter().tranHandLeft->position2()), 0.2f);
}

TEST_F(WeaponFuhmaShurikenTest, DisarmedInTheAirItGoesOnLater) {
    duel.ring.steps(20);
    const Vec2 before = place();
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(100);
    duel.weapons[1]->ExitDisarm();
    EXPECT_EQ(place(), before);
    duel.ring.steps(10);
    // Flight goes on at the old speed: 5 units in 50 steps is 0.1 a step, so 1 unit in ten. The
    // 100 steps without it count for nothing.
    EXPECT_NEAR(distance(place(), before), 1, 0.01f);
}

}  // namespace
