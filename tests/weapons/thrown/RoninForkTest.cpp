/*
 * Throws weapon 5 and follows both the weapon and the thrower, who is carried after it a while
 * later. Three tests run a local duel: throw, advance a fixed number of steps, then compare the
 * places and healths of the two fighters. The last one plays over the network and reads the host's
 * game. The step counts are timings at 50 steps a second, so a change to the flight speed or to
 * his delay shifts them.
 */
#include "common/network/NetworkFight.h"
#include "match/fighter/Head.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(RoninForkTest, HeFliesAfterWhatHeHasThrown) {
    WeaponDuel duel(5);
    duel.ring.fighter(1).object().hide();
    const float start = duel.place(0);
    duel.untilReady();
    duel.useSkill({0.25f, 0.05f});
    duel.ring.steps(49);
    // About a second in, the weapon is over 10 units ahead while he has moved less than 2. Only
    // the next 50 steps carry him off.
    EXPECT_LT(duel.place(0), start + 2);
    EXPECT_GT(duel.weapon().position().x, start + 10);
    duel.ring.steps(50);
    EXPECT_GT(duel.place(0), start + 6);
    EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 60);
    const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    // 0.05 s is 2.5 steps, so 2 to 4 may pass. His hips stay constrained for that long after the
    // weapon is back on its hinge.
    EXPECT_NEAR(duel.stepsUntil([&] { return hips.constraints() == Freeze::none; }), 3, 1) << "0.05 s";
    EXPECT_LT(std::abs(hips.velocity().x), 6) << "he stops";
}

TEST(RoninForkTest, ItFliesOnThroughWhomItStrikesAndHeBehindIt) {
    for (const float away : {5.0f, 7.0f}) {
        WeaponDuel duel(5);
        duel.untilReady();
        duel.bringFoe(away);
        duel.useSkill();
        duel.ring.steps(48);
        EXPECT_LT(duel.health(1), 0.92f) << "more than a blow by hand, " << away;
        EXPECT_GT(duel.weapon().position().x, duel.place(1)) << away;
        // Taken after the first blow, so that the second one has to show as a further loss.
        const float struck = duel.health(1);
        duel.ring.steps(30);
        EXPECT_LT(duel.health(1), struck) << "by the right one, " << away;
    }
}

TEST(RoninForkTest, ARivalsWeaponStopsItDeadAndHeArrivesThere) {
    for (const float away : {6.0f, 10.0f}) {
        WeaponDuel duel(5);
        duel.give(8, 2);
        duel.ring.fighter(1).tranHead->get<Head>()->SetHeadRotate(true);  // so his bat hangs between them
        duel.untilReady();
        duel.bringFoe(away);
        const float start = duel.place(0);
        duel.useSkill();
        duel.ring.steps(35);
        const float stopped = duel.weapon().position().x;
        // One mark serves both distances, a third of the way: 2 units of 6, about 3.3 of 10. The
        // weapon has to stop beyond it and he has to pass it later.
        EXPECT_GT(stopped, start + away / 3);
        duel.ring.steps(14);
        EXPECT_NEAR(duel.weapon().position().x, stopped, 0.3f) << away;
        duel.ring.steps(60);
        EXPECT_GT(duel.place(0), start + away / 3) << away;
    }
}

// There his stick also drags the right one.
TEST(RoninForkTest, WhoHoldsHisStickUpOverTheNetworkComesDownAgain) {
    NetworkFight fight({.weapons = {5, 8}, .hasButtons = false});
    const float start = fight.games.host([] { return NetworkFight::fighter(0).tranBodyUpper->position().y; });
    bool isUp = false, cameDown = false;
    for (int step = 0; step < 600 && !cameDown; ++step) {
        const float height = fight.games.host([] {
            NetworkFight::stick().pushed = {0, 0.25f};
            return NetworkFight::fighter(0).tranBodyUpper->position().y;
        }) - start;
        fight.games.frames(1);
        // Once set, isUp stays set. That is why standing low at the start can't pass for having
        // come down: he must first have been more than 5 above his start.
        isUp |= height > 5;
        cameDown = isUp && height < 3;
    }
    EXPECT_TRUE(isUp);
    EXPECT_TRUE(cameDown);
}

}  // namespace
