#include "match/weapons/WeaponDuel.h"
#include "weapons/parts/PiercingBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(DragonBladeTest, WhirlsToTheSideOfHisAimAndNotWhenHeAimsUp) {
    for (const Vec2 aim : {Vec2(0.25f, 0), Vec2(-0.25f, 0), Vec2(0, 0.25f), Vec2(-0.01f, 0.25f)}) {
        WeaponDuel duel(31);
        duel.untilReady();
        duel.useSkill(aim);
        duel.ring.steps(10);
        const Body& duck = *duel.weapon().get<Body>();
        const float before = duck.rotation();
        duel.ring.steps(65);
        const float halfway = duck.rotation();
        duel.ring.steps(65);
        const float turns = (duck.rotation() - before) / 360;
        const bool isUp = std::abs(aim.x) < 0.02f;
        if (isUp) EXPECT_LT(std::abs(turns), 1);
        else EXPECT_GT(aim.x > 0 ? -turns : turns, 2);
        EXPECT_EQ(std::abs(duck.rotation() - halfway) > 360, !isUp) << "the floor does not stop it";
        EXPECT_EQ(WeaponDuel::sentOut<Game::PiercingBullet>().size(), 6u);
    }
}

}  // namespace
