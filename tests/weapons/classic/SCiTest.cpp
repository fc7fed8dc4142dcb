#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(SCiTest, CostsHealthAndGivesThreeSawsForFourSeconds) {
    WeaponDuel duel(18);
    const Object& fighter = duel.ring.fighter().object();
    const auto saws = [&] {
        return fighter.find("left saw")->isShown() + fighter.find("right saw")->isShown() +
               fighter.find("hat")->isShown();
    };
    duel.untilReady();
    duel.useSkill();
    EXPECT_LT(duel.health(0), 1);
    EXPECT_EQ(saws(), 3);
    EXPECT_FALSE(duel.weapon().get<Collider>()->isEnabled());
    duel.ring.steps(50);
    EXPECT_LT(
        distance(fighter.find("right saw")->position2(), duel.ring.fighter().tranHandRight->position2()),
        0.1f);
    EXPECT_GT(fighter.find("hat")->position().x, duel.ring.fighter().tranHead->position().x + 0.5f);
    EXPECT_NEAR(duel.stepsUntil([&] { return saws() == 0; }), 150, 2);
    EXPECT_TRUE(duel.weapon().get<Collider>()->isEnabled());
}

}  // namespace
