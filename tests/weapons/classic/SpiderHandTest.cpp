#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(SpiderHandTest, WrapsUpWhomItMeetsForASecond) {
    WeaponDuel duel(36);
    duel.bringFoe(6);
    const PlayerRoot& foe = duel.ring.fighter(1);
    const auto isWrapped = [&] { return foe.corpsDeAutreStick->constraints() == Freeze::rotation; };
    duel.untilReady();
    duel.useSkill();
    EXPECT_LT(duel.stepsUntil(isWrapped, 200), 40);
    EXPECT_TRUE(foe.tranHead->find("parcel")->isShown());
    EXPECT_NEAR(duel.stepsUntil([&] { return !isWrapped(); }), 50, 3);
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(foe.tranHead->find("parcel"));
}

}  // namespace
