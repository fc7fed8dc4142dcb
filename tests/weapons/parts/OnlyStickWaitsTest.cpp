#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(OnlyStickWaitsTest, TheButtonWorksAtOnceAndTheSignFollowsTheWeapon) {
    const struct {
        const char* weapon;
        bool litWhenNew, litAfterReset;
    } cases[] = {{"Arc/Arc", false, false},
                 {"CircularSaw/CircularSaw", false, false},
                 {"Lancier/Lancier", false, true},
                 {"Sniper/Sniper", true, true},
                 {"Shield/Shield", true, true}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.weapon);
        WeaponDuel duel(0, 2);
        const auto handOut = [&] {
            duel.weapons[1] = static_cast<Game::NewWeaponBase*>(
                duel.manager.handOut(std::string("Prefabs/Duel/Weapons/") + one.weapon, 1, {}));
        };
        const auto isUsed = [&] { return duel.weapons[1]->isCooling(); };
        for (const bool lit : {one.litWhenNew, one.litAfterReset}) {
            handOut();
            duel.useSkill();
            EXPECT_EQ(duel.shows("ready"), lit);
            duel.untilReady();
            EXPECT_FALSE(isUsed()) << "the stick had to wait";
            EXPECT_EQ(duel.shows("ready"), lit);
        }
        handOut();
        duel.weapons[1]->TakeSkill();
        duel.untilReady();
        EXPECT_TRUE(isUsed());
        EXPECT_FALSE(duel.shows("ready"));
        EXPECT_LT(duel.stepsUntil([&] { return duel.shows("ready"); }, 400), 400);
    }
}

}  // namespace
