#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(MegaBusterTest, TheLongerHeWaitsTheWetterTheyGet) {
    float last = 0;
    for (const char* stage : {"pistol/low", "pistol/half", "pistol/full"}) {
        WeaponDuel duel(43);
        duel.bringFoe(5);
        duel.untilReady();
        duel.useSkill();  // empties it
        duel.ring.steps(31);
        duel.stepsUntil([&] { return duel.shows(stage); });
        const float before = duel.health(1);
        duel.push();
        duel.letGo();
        EXPECT_TRUE(duel.shows("pistol/low"));
        duel.ring.steps(30);
        const float wet = before - duel.health(1);
        EXPECT_GT(wet, last) << stage;
        last = wet;
    }
}

}  // namespace
