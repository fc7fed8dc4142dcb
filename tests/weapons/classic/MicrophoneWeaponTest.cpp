#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(MicrophoneWeaponTest, TheLongNoteDazesWhomItReaches) {
    WeaponDuel duel(37);
    duel.bringFoe(9);
    const PlayerDirection& foe = *duel.ring.fighter(1).playerDirection;
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    EXPECT_FALSE(foe.IsDizzy());
    const int reached = duel.stepsUntil([&] { return foe.IsDizzy(); }, 100);
    EXPECT_GT(reached, 15);
    EXPECT_LT(reached, 50);
    EXPECT_NEAR(duel.stepsUntil([&] { return !foe.IsDizzy(); }), 50, 2) << "once, also when he stays in it";
    EXPECT_FALSE(duel.shows("note"));
}

}  // namespace
