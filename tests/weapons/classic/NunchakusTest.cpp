#include "match/weapons/WeaponDuel.h"

#include "engine/draw/Particles.h"
#include "match/state/paint.h"
#include "profile/config/Suit.h"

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

TEST(NunchakusTest, TheReadySignHasHisColourOrElseTheFirst) {
    for (const int id : {39, 34}) {
        WeaponDuel duel(id);
        const Particles& rings = *duel.weapon().find("ready/colour")->get<Particles>();
        for (int index = -1; index <= 16; ++index) {
            duel.weapons[1]->SetWeaponColor({}, index);
            const Color his = paintOf(Suit::GetSkinColor(index < 0 || index > 15 ? 0 : index));
            EXPECT_EQ(rings.colors.front(), his) << "weapon " << id << ", colour " << index;
        }
    }
}

}  // namespace
