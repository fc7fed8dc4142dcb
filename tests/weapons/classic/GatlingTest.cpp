#include "match/weapons/WeaponDuel.h"

#include "engine/sound/Sounds.h"

#include <gtest/gtest.h>

namespace {

TEST(GatlingTest, GrindsTenCorns) {
    WeaponDuel duel(35);
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.shows("smoke"); });
    int shots = 0;
    for (const Sounds::Played& one : the<Sounds>().played()) shots += one.sound->name() == "click";
    EXPECT_EQ(shots, 10);
    duel.stepsUntil([&] { return duel.shows("ready"); });
    EXPECT_FALSE(duel.shows("smoke"));
}

}  // namespace
