#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(NunchakusTest, TheChainStaysWithHimWhileHeIsDisarmed) {
    WeaponDuel duel(39);
    const Object& link = *duel.find("second");
    duel.weapons[1]->OnDisarm();
    for (int step = 0; step < 60; ++step) duel.push();
    EXPECT_TRUE(duel.find("fat")->isShown());
    EXPECT_LT(distance(link.position2(), duel.ring.fighter().tranHandLeft->position2()), 0.2f);
    duel.weapons[1]->ExitDisarm();
    duel.ring.steps(10);
    EXPECT_EQ(link.get<HingeJoint>()->connectedBody(), duel.weapon().get<Body>());
    EXPECT_LT(link.get<HingeJoint>()->gap(), 0.1f);
}

TEST(NunchakusTest, TheChainBeginsEachRoundAboveTheFloor) {
    WeaponDuel duel;
    for (int round = 0; round < 2; ++round) {
        duel.ring.fighter().ResetLocalPositionAndRotate();
        duel.give(39);
        const float hand = duel.ring.fighter().tranHandLeft->position().y;
        for (const char* link : {"second", "third", "fat"})
            EXPECT_GT(duel.find(link)->toWorld({0.66f, 0}).y, hand - 0.5f) << link << " in round " << round;
        duel.ring.steps(100);
    }
}

}  // namespace
