#include "match/fighter/BaseAbnormalState.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

class WristTest : public testing::TestWithParam<int> {
protected:
    static bool isAhead(const WeaponDuel& duel, float way) {
        const Collider* solid = duel.weapon().get<Collider>();
        const float middle =
            solid && solid->isEnabled() ? solid->center().x : duel.weapon().toWorld({0.8f, 0}).x;
        const float fist = duel.ring.fighter().tranHandLeft->position().x;
        return std::min((middle - duel.place(0)) * way, (fist - duel.place(0)) * way) > 0;
    }
};

TEST_P(WristTest, WhoTurnsRoundHasHisWeaponAheadWithinASecond) {
    constexpr int telescope = 21, football = 53, skates = 81;
    if (GetParam() == football || GetParam() == skates) GTEST_SKIP() << "he holds nothing in his hand";
    if (GetParam() == telescope)
        GTEST_SKIP() << "it kicks him back with each of the shots that it fires while he walks";
    for (const float way : {1.0f, -1.0f})
        for (const int steps : {20, 50, 110}) {  // that he has walked the other way
            WeaponDuel duel(GetParam());
            for (int i = 0; i < steps; ++i) duel.push({-0.25f * way, 0});
            for (int i = 0; i < 50; ++i) duel.push({0.25f * way, 0});
            for (int i = 0; i < 75; ++i) {
                duel.push({0.25f * way, 0});
                ASSERT_TRUE(isAhead(duel, way))
                    << 50 + i << " steps after a turn to " << (way > 0 ? "the right" : "the left")
                    << ", before which he had walked for " << steps;
            }
        }
}

TEST(DizzyWristTest, WhoIsDizzySwingsNothingOverHisHead) {
    for (const bool dizzy : {false, true}) {
        WeaponDuel duel(8);
        for (int i = 0; i < 50; ++i) duel.push({-0.25f, 0});
        if (dizzy) duel.ring.fighter().abnormalState->EnterAbnormalState(AbnormalType::Dizzy, 3);
        float highest = -1;
        for (int i = 0; i < 40; ++i) {
            duel.push({0.25f, 0});
            highest = std::max(highest, duel.weapon().right().y);
        }
        if (dizzy) EXPECT_LT(highest, 0.5f);
        else EXPECT_GT(highest, 0.9f);
    }
}

// Weather vane, broom, straw, ruler: they reach the floor. Telescope, pepper mill, lollipop: they point.
TEST(LongWeaponTest, HisFirstStepAndATurnKeepHimOnTheFloor) {
    for (const int id : {41, 45, 47, 71, 21, 35, 75})
        for (const float ledge : {0.0f, 2.0f})
            for (const float way : {1.0f, -1.0f})
                for (const int stood : {5, 60, 100, 150}) {
                    WeaponDuel duel(id);
                    duel.ring.addBox("sol", {duel.place(0), ledge / 2 - 0.01f}, {6, ledge + 0.01f});
                    duel.ring.fighter().corpsDeAutreStick->teleportGroup({0, ledge});
                    duel.ring.steps(stood);
                    const Object& chest = *duel.ring.fighter().tranBodyUpper;
                    const float height = chest.position().y;
                    float highest = height;
                    for (int step = 0; step < 90; ++step) {
                        duel.push({step < 45 ? 0.25f * way : -0.25f * way, 0});
                        highest = std::max(highest, chest.position().y);
                    }
                    EXPECT_LT(highest, height + 1.5f)
                        << id << " on a ledge of " << ledge << ", after " << stood << " steps";
                }
}

// He taps his stick to the floor, quicker than they turn, and their skills begin.
TEST(PointingWristTest, ATapToTheFloorDoesNotThrowHimUp) {
    constexpr float jump = 4;
    for (const int id : {32, 46, 75, 79})  // wand, guitar, lollipop, watering can
        for (const float aim : {-135.0f, -105.0f, -90.0f, -60.0f})
            for (const int steps : {2, 3, 5, 20}) {
                WeaponDuel duel(id);
                duel.ring.steps(150);
                const Object& chest = *duel.ring.fighter().tranBodyUpper;
                const float height = chest.position().y;
                float highest = height;
                for (int step = 0; step < 90; ++step) {
                    duel.push(step < steps ? Vec2(0.25f, 0).rotated(aim) : Vec2());
                    highest = std::max(highest, chest.position().y);
                }
                EXPECT_LT(highest, height + jump)
                    << id << ", " << aim << " degrees for " << steps << " steps";
            }
}

// A computer turns his stick up in the step in which he jumps, and the guitar's heel would push off the ledge
// below it.
TEST(PointingWristTest, WhoSwingsItUpFromALedgeAsHeJumpsRisesNoHigher) {
    constexpr int guitar = 46;
    const auto highestJump = [](bool ledge) {
        float highest = 0;
        for (int walked = 30; walked < 70; walked += 4) {
            WeaponDuel duel(guitar);
            duel.untilReady();
            duel.useSkill();
            duel.bringFoe(12);
            PlayerDirection& driver = *duel.ring.fighter().playerDirection;
            driver.letComputerSteer(9);
            for (int step = 0; step < walked; ++step) {
                driver.OnAIMoving(0);
                duel.ring.steps(1);
            }
            const Collider& solid = *duel.weapon().get<Collider>();
            const float below = solid.center().y - solid.size().y / 2 - 0.01f;
            if (ledge) duel.ring.addBox("sol", {duel.weapon().position().x, below / 2}, {1, below});
            driver.OnAIJump();
            const Object& chest = *duel.ring.fighter().tranBodyUpper;
            const float height = chest.position().y;
            for (int step = 0; step < 60; ++step) {
                duel.ring.steps(1);
                highest = std::max(highest, chest.position().y - height);
            }
        }
        return highest;
    };
    EXPECT_LT(highestJump(true), highestJump(false) + 0.5f);
}

// As each thumb does that pushes down for the shield.
TEST(PointingWristTest, WhoTremblesAsHeAimsDownSoonPointsThere) {
    for (const int id : {21, 32, 75})  // telescope, wand, lollipop
        for (const float side : {1.0f, -1.0f})
            for (const float beside : {-6.0f, 0.0f, 6.0f}) {  // degrees
                WeaponDuel duel(id);
                for (int step = 0; step < 120; ++step) duel.push({0.25f * side, 0});
                for (int step = 0; step < 12; ++step)
                    duel.push(Vec2(0, -0.25f).rotated(beside + (step % 2 ? 2.0f : -2.0f)));
                EXPECT_LT(duel.weapon().right().y, -0.9f) << id << ", " << beside << " degrees beside it";
            }
}

// Marbles, icicles.
TEST(PointingWristTest, SweepsAwayWhatLiesLoose) {
    const Vec2 aim(0.15f, -0.2f);
    for (const int id : {21, 25, 46}) {
        WeaponDuel duel(id);
        duel.untilReady();
        for (int step = 0; step < 40; ++step) duel.push({0.2f, 0.15f});
        Object& marble = duel.ring.addBox("sol", duel.weapon().position2() + Vec2(1.4f, -0.7f), {0.6f, 0.6f});
        marble.add<Body>().setMass(0.3f);
        for (int step = 0; step < 5; ++step) duel.push(aim);
        EXPECT_LT(std::abs(wrappedDegrees(duel.weapon().degrees() - aim.degrees())), 10) << id;
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, WristTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
