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

TEST(SpiderHandTest, TheStickSteersTheStrip) {
    WeaponDuel duel(36);
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    const Body& strip = *duel.find("strip")->get<Body>();
    for (int step = 0; step < 20; ++step) duel.push({-0.25f, 0});
    EXPECT_LT(strip.velocity().x, -5);
}

}  // namespace
