/*
 * Throws weapon 27 and waits for its burst, seen by the goo, and for its return, seen by the
 * hinge. Damage has to grow with the distance flown, and the way home has to work while the
 * thrower walks off in either direction.
 */
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(VikingAxeTest, TheFartherItFliesTheHarderItBursts) {
    float last = 0;
    for (const float away : {4.0f, 10.0f}) {
        WeaponDuel duel(27);
        duel.bringFoe(away);
        duel.untilReady();
        duel.useSkill({0.25f, 0.02f});
        const Object& goo = *duel.find("goo");
        duel.stepsUntil([&] { return goo.isShown(); }, 200);
        duel.ring.steps(10);
        const float hurt = 1 - duel.health(1);
        // As last begins at 0, the near throw must hurt as well, and the far one must hurt more.
        EXPECT_GT(hurt, last) << away << " units";
        last = hurt;
        EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 150)
            << "comes home";
        EXPECT_EQ(duel.weapon().localScale().x, 1);
    }
}

TEST(VikingAxeTest, ThrownUpItComesHomeThoughHeWalksOn) {
    for (const float walk : {-0.25f, 0.25f}) {
        WeaponDuel duel(27);
        duel.untilReady();
        duel.useSkill({0, 0.25f});
        duel.ring.stick().pushed = {walk, 0};
        // The wait below ends as soon as the hinge is enabled, so the throw first gets two steps
        // to leave the hand.
        duel.ring.steps(2);
        EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 350) << walk;
    }
}

}  // namespace
