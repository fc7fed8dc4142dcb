/*
 * Takes weapon 8 through its skill: ready after two seconds, golden for four once the stick is let
 * go, and ready again four seconds later. At 50 steps a second these are 100, 200 and 200 steps.
 * The other tests disturb this cycle by an early release, a new round, disarming, the button
 * scheme and a computer at the stick.
 */
#include "match/weapons/WeaponDuel.h"

#include "engine/draw/Sprite.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/CollisionWeapon.h"

#include <gtest/gtest.h>

namespace {

struct BaseBallBatTest : testing::Test {
    WeaponDuel duel{8};
    bool isGolden() const {
        const bool picture = duel.weapon().get<Sprite>()->picture->path() == "Pictures/Weapons/bat_gold";
        // Each call also checks that damage and picture agree, 0.1 for gold and 0.05 for plain, so
        // waiting on isGolden checks it at every step. It has to be EXPECT, as ASSERT can't be
        // used in a function that returns a value.
        EXPECT_EQ(duel.weapon().get<CollisionWeapon>()->DAMAGE, picture ? 0.1f : 0.05f);
        return picture;
    }
};

TEST_F(BaseBallBatTest, IsGoldenForFourSecondsAndReadyFourSecondsLater) {
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 100, 1);
    duel.push();
    duel.ring.steps(100);
    EXPECT_FALSE(isGolden()) << "he still holds the stick";
    duel.letGo();
    EXPECT_TRUE(isGolden());
    EXPECT_FALSE(duel.shows("ready"));
    EXPECT_NEAR(duel.stepsUntil([&] { return !isGolden(); }), 200, 1);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 200, 1);
}

TEST_F(BaseBallBatTest, WhoLetsGoTooEarlyHasToPushAgain) {
    duel.push();
    // Let go before it was ready: this release is lost and isn't made up for when the wait is
    // over.
    duel.letGo();
    duel.untilReady();
    EXPECT_TRUE(duel.shows("ready"));
    EXPECT_FALSE(isGolden());
    duel.push();
    duel.letGo();
    EXPECT_TRUE(isGolden());
}

TEST_F(BaseBallBatTest, ANewRoundBeginsWithAPlainBat) {
    duel.untilReady();
    duel.push();
    duel.letGo();
    EXPECT_TRUE(isGolden());
    duel.give(8);
    EXPECT_FALSE(isGolden());
    EXPECT_FALSE(duel.shows("gold"));
    // The full 100 steps run again from the new round; nothing is carried over from the last one.
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 100, 1);
}

TEST_F(BaseBallBatTest, DisarmingStopsItsClock) {
    duel.untilReady();
    duel.push();
    duel.letGo();
    duel.weapons[1]->OnDisarm();
    // Longer than the 200 golden steps, so with a running clock it would be plain by now.
    duel.ring.steps(300);
    duel.weapons[1]->ExitDisarm();
    duel.ring.steps(1);
    EXPECT_TRUE(isGolden());
}

TEST_F(BaseBallBatTest, InTheTwoHandSchemeOnlyTheButtonUsesIt) {
    duel.ring.fighter().playerDirection->setButtons(true);
    // The weapon is told once the scheme has changed.
    duel.weapons[1]->SetControllerType();
    duel.untilReady();
    // In this scheme the button alone isn't enough, a push must have come before it; and letting
    // go, which uses the bat elsewhere, does nothing here.
    duel.weapons[1]->TakeSkill();
    EXPECT_FALSE(isGolden()) << "the stick was never pushed";
    duel.push();
    duel.letGo();
    EXPECT_FALSE(isGolden());
    duel.weapons[1]->TakeSkill();
    EXPECT_TRUE(isGolden());
}

TEST_F(BaseBallBatTest, ComputersUseItToo) {
    duel.untilReady();
    PlayerDirection& driver = *duel.ring.fighter().playerDirection;
    // At level 0 the computer holds on, and without a release the skill isn't used. At level 9 it
    // must manage within four seconds.
    driver.letComputerSteer(0);
    duel.ring.steps(100);
    EXPECT_FALSE(isGolden()) << "he never lets go";
    driver.letComputerSteer(9);
    EXPECT_LT(duel.stepsUntil([&] { return isGolden(); }, 200), 200);
}

}  // namespace
