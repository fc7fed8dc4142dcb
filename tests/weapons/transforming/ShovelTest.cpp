#include "weapons/transforming/Shovel.h"

#include "engine/physics/Collider.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

class ShovelTest : public testing::Test {
protected:
    const Object& sand() const { return *duel.find("sand"); }
    // He needs a moment to raise his arm.
    void use(Vec2 aim) {
        duel.untilReady();
        for (int step = 0; step < 40; ++step) duel.push(aim);
        duel.letGo();
    }
    // With a new shovel, and nobody in his way.
    void walk(float side, int steps) {
        duel.give(11);
        duel.ring.fighter().corpsDeAutreStick->teleportGroup({-15 * side - duel.place(0), 0});
        duel.bringFoe(-5 * side);
        duel.untilReady();
        for (int step = 0; step < steps; ++step) duel.push({0.25f * side, 0});
    }
    WeaponDuel duel{11};
};

TEST_F(ShovelTest, LeavesSandBehindForASecond) {
    use({0.25f, 0});
    ASSERT_TRUE(sand().isShown());
    const Vec2 place = sand().position2();
    duel.push({-0.25f, 0});
    duel.ring.steps(30);
    EXPECT_EQ(sand().position2(), place);
    duel.ring.steps(21);
    EXPECT_FALSE(sand().isShown());
}

TEST_F(ShovelTest, TheSandStandsOnTheFloorWhereverTheShovelPoints) {
    for (const Vec2 aim : {Vec2(0.25f, 0), Vec2(-0.25f, 0), Vec2(0.22f, 0.1f), Vec2(0.15f, -0.2f)}) {
        use(aim);
        ASSERT_TRUE(sand().isShown());
        EXPECT_NEAR(sand().position2().y, 0, 0.05f) << aim.x << ", " << aim.y;
        duel.ring.steps(300);
    }
}

TEST_F(ShovelTest, TheSandStandsBeforeHimThoughTheShovelTrailsBehind) {
    for (const float side : {1.0f, -1.0f})
        for (int walked = 5; walked < 100; walked += 6) {
            walk(side, walked);
            duel.letGo();
            EXPECT_GE((sand().position2().x - duel.place(0)) * side, -0.2f) << side << ", " << walked;
        }
}

TEST_F(ShovelTest, TheSandStandsBeforeAWallAndNotInIt) {
    constexpr float wall = 20;
    duel.ring.addBox("mur", {wall + 1, 5}, {2, 10});
    duel.bringFoe(-10);
    Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    hips.teleportGroup({wall - 1.5f - hips.position().x, 0});
    use({0.25f, 0});
    ASSERT_TRUE(sand().isShown());
    const BoxCollider& heap = *sand().get<BoxCollider>();
    EXPECT_LT(heap.center().x + heap.size().x / 2, wall + 0.2f);
}

// His arm goes round while he walks, so the shovel may point anywhere.
TEST_F(ShovelTest, ShovesAlongItselfToTheSideThatHeFaces) {
    for (const float side : {1.0f, -1.0f})
        for (int walked = 5; walked < 60; walked += 6) {
            walk(side, walked);
            const Body& shovel = *duel.weapon().get<Body>();
            const Vec2 axis = duel.weapon().right(), before = shovel.velocity();
            duel.letGo();
            if (std::abs(axis.x) < 0.3f) continue;
            const Vec2 ahead = axis.x * side > 0 ? axis : -axis;
            EXPECT_GT(dot(shovel.velocity() - before, ahead), 1) << side << ", " << walked;
        }
}

TEST_F(ShovelTest, GoesWithAllItsSand) {
    use({0.25f, 0});
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(duel.find("sand"));
}

}  // namespace
