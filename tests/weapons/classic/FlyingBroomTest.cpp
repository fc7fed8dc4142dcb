#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(FlyingBroomTest, CarriesHimAndHangsStillWhileHeRests) {
    WeaponDuel duel(45);
    const auto height = [&] { return duel.ring.fighter().corpsDeAutreStick->position().y; };
    const float before = height();
    duel.untilReady();
    duel.useSkill();
    duel.ring.stick().pushed = {0.1f, 0.2f};
    duel.ring.steps(100);
    EXPECT_GT(height(), before + 2);
    duel.letGo();
    duel.ring.steps(20);
    const Vec2 hangs = duel.weapon().position2();
    duel.ring.steps(50);
    EXPECT_EQ(duel.weapon().position2(), hangs);
    duel.give(45);
    duel.ring.steps(150);
    EXPECT_LT(height(), before + 1) << "a new round ends the ride";
}

}  // namespace
