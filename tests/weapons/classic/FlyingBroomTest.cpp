#include "match/weapons/WeaponDuel.h"

#include "match/fighter/AbnormalState.h"

#include <gtest/gtest.h>

namespace {

TEST(FlyingBroomTest, CarriesHimAndHangsStillWhileHeRests) {
    WeaponDuel duel(45);
    const auto height = [&] { return duel.ring.fighter().corpsDeAutreStick->position().y; };
    const float before = height();
    duel.untilReady();
    duel.useSkill();
    duel.ring.stick().pushed = {0.1f, 0.2f};
    duel.ring.steps(100);
    EXPECT_GT(height(), before + 2);
    duel.letGo();
    duel.ring.steps(20);
    const Vec2 hangs = duel.weapon().position2();
    duel.ring.steps(50);
    EXPECT_EQ(duel.weapon().position2(), hangs);
    duel.give(45);
    duel.ring.steps(150);
    EXPECT_LT(height(), before + 1) << "a new round ends the ride";
}

TEST(FlyingBroomTest, IsWhiteFromTheRideUntilItHasRested) {
    WeaponDuel duel(45);
    duel.weapons[1]->SetWeaponColor({1, 0, 0, 1}, 0);
    const Color& handle = duel.weapon().find("handle")->get<Sprite>()->color;
    const Color own = handle;
    duel.untilReady();
    duel.useSkill();
    EXPECT_EQ(handle, Color());
    EXPECT_NEAR(duel.stepsUntil([&] { return !duel.shows("dust"); }), 400, 1);
    EXPECT_NEAR(duel.stepsUntil([&] { return handle == own; }), 400, 1);
}

TEST(FlyingBroomTest, WhoIsDisarmedInTheAirGetsItBackWhereHeHasFallen) {
    WeaponDuel duel(45);
    const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    duel.untilReady();
    duel.useSkill();
    for (int step = 0; step < 100; ++step) duel.push({0, 0.25f});
    duel.letGo();
    const float high = hips.position().y;
    duel.ring.fighter().abnormalState->EnterAbnormalState(AbnormalType::Disarm, 2);
    duel.ring.steps(120);
    ASSERT_FALSE(duel.weapons[1]->isDisarmed());
    EXPECT_LT(hips.position().y, high - 2);
    EXPECT_LT(duel.weapon().get<HingeJoint>()->gap(), 0.1f);
}

}  // namespace
