#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(LancierTest, BindsWithoutHarmAndLetsGoEvenWhenItIsGone) {
    WeaponDuel duel;
    duel.manager.handOut("Prefabs/Duel/Weapons/Lancier/Lancier", 1, {});
    const auto isBound = [&](size_t fighter) {
        return (duel.ring.fighter(fighter).corpsDeAutreStick->constraints() & Freeze::rotation) != 0;
    };
    duel.untilReady();
    duel.bringFoe(8);
    duel.useSkill();
    ASSERT_LT(duel.stepsUntil([&] { return isBound(1); }), 40);
    EXPECT_FALSE(isBound(0));
    EXPECT_TRUE(duel.find("bond")->isShown());
    duel.give(8);
    EXPECT_NEAR(duel.stepsUntil([&] { return !isBound(1); }), 75, 2);
    EXPECT_EQ(duel.health(1), 1);
}

}  // namespace
