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

}  // namespace
