/*
 * Punches with weapon 61, a pair of gloves that leave the hands together and return to them. The
 * weapon object itself is the left glove, and the right one is found by name. A hinge that is
 * enabled means that the left glove is on the hand, so the tests wait on it to learn when a punch
 * is over. Between them they cover the aim, the return, disarming, a hit on the way and the reset
 * by a new round.
 */
#include "common/fights/Fight.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(RubberFruitTest, BothFistsSnapBackAndCanLeaveAgain) {
    WeaponDuel duel(61);
    const Object& right = *duel.ring.fighter().object().find("right glove");
    duel.untilReady();
    // The later punches start without waiting for readiness again; having the gloves back is
    // enough.
    for (int punches = 0; punches < 3; ++punches) {
        duel.push();
        duel.letGo();
        EXPECT_TRUE(duel.weapon().get<HingeJoint>()->isEnabled()) << "they leave a step later";
        duel.ring.steps(9);
        for (const Object* fist : {static_cast<const Object*>(&duel.weapon()), &right})
            EXPECT_GT(fist->position().x, duel.place(0) + 3);
        EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 67);
        duel.ring.steps(8);
        EXPECT_LT(distance(right.position2(), duel.ring.fighter().tranHandRight->position2()), 0.3f);
    }
}

TEST(RubberFruitTest, TheyLeaveToWhereHeAimedAndNotToWhereHePushesNext) {
    WeaponDuel duel(61);
    duel.untilReady();
    duel.useSkill();
    // The gloves are still on the hands here, as they leave a step after the release. A push the
    // other way in that step must not turn them round.
    duel.push({-0.25f, 0});
    duel.ring.steps(5);
    EXPECT_GT(duel.weapon().position().x, duel.place(0) + 2);
}

TEST(RubberFruitTest, WhoLetGoBeforeHeWasDisarmedDoesNotThrowThemAfterwards) {
    WeaponDuel duel(61);
    duel.untilReady();
    duel.useSkill();
    // Disarmed in the gap between letting go and leaving, so the throw is still pending. It has to
    // be dropped, not kept for the moment when he gets his weapon back.
    duel.weapons[1]->OnDisarm();
    duel.push({-0.25f, 0});
    duel.ring.steps(30);
    duel.weapons[1]->ExitDisarm();
    duel.ring.steps(5);
    EXPECT_FALSE(duel.weapons[1]->isUsingSkill());
}

TEST(RubberFruitTest, WhoHammersTheButtonKeepsHisArms) {
    for (const uint64_t seed : {4, 9, 10}) {
        FightSettings settings;
        settings.seed = seed;
        settings.map = 1;
        settings.weapons = {8, 61};
        settings.beginners = 1;
        settings.longest = 3;
        // The gap is the widest of the whole fight, so an arm torn off for a moment fails it too.
        EXPECT_LT(fight(settings).front().widestGap, 0.3f) << "seed " << seed;
    }
}

TEST(RubberFruitTest, AFistGrowsOnItsWayAndPassesThroughWhomItHasHit) {
    WeaponDuel duel(61);
    duel.untilReady();
    duel.bringFoe(8);
    const int own = duel.weapon().layer();
    duel.useSkill();
    duel.ring.steps(6);
    const float away = distance(duel.weapon().position2(), duel.ring.fighter().tranHandLeft->position2());
    // A fist gains a fifth of its size per unit from the hand: 5 units away it is twice as large.
    EXPECT_NEAR(duel.weapon().localScale().x, 1 + 0.2f * away, 0.2f);
    // The hit shows as a change of layer, which lets this fist pass through the rival; the other
    // keeps its own layer and can still strike.
    ASSERT_LT(duel.stepsUntil([&] { return duel.weapon().layer() != own; }), 15);
    EXPECT_LT(duel.health(1), 1);
    EXPECT_EQ(duel.find("right glove")->layer(), own) << "only the left one passes";
    const Body& hand = *duel.ring.fighter().tranHandRight->get<Body>();
    EXPECT_EQ(hand.constraints(), Freeze::rotation);
    // A new round in mid-flight has to undo all that the punch changed: the hand's frozen
    // rotation, the layer and the size.
    duel.give(61);
    duel.ring.steps(2);
    EXPECT_EQ(hand.constraints(), Freeze::none);
    EXPECT_EQ(duel.weapon().layer(), own);
    EXPECT_EQ(duel.weapon().localScale().x, 1);
}

}  // namespace
