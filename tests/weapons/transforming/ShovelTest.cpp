#include "weapons/transforming/Shovel.h"

#include "engine/physics/Body.h"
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
        before = duel.weapon().get<Body>()->velocity();
        duel.letGo();
    }
    Vec2 before;
    WeaponDuel duel{11};
};

TEST_F(ShovelTest, ShovesAwayFromTheHandAndLeavesSandBehind) {
    use({0.25f, 0});
    const Vec2 tip = duel.weapon().right();
    EXPECT_GT(dot(duel.weapon().get<Body>()->velocity() - before, tip), 1) << "units a second";
    ASSERT_TRUE(sand().isShown());
    const Vec2 place = sand().position2();
    duel.push({-0.25f, 0});
    duel.ring.steps(30);
    EXPECT_EQ(sand().position2(), place);
    duel.ring.steps(21);
    EXPECT_FALSE(sand().isShown());
}

TEST_F(ShovelTest, GoesWithAllItsSand) {
    use({0.25f, 0});
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(duel.find("sand"));
}

}  // namespace
