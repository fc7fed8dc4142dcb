#include "common/fights/ComputerDuel.h"
#include "engine/physics/Physics.h"
#include "engine/time/Standstill.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// One holds it straight up, the other one obliquely.
class HeldStickTest : public testing::TestWithParam<int> {};

TEST_P(HeldStickTest, WhoHoldsItUpComesDownAgain) {
    constexpr float jump = 8;  // at most; he jumps again twice in the air
    ComputerDuel duel({.map = 4, .weapons = {GetParam(), GetParam()}, .levels = {0, 0}});
    const std::array<Vec2, 2> ways{Vec2(0, 0.25f), Vec2(0.18f, 0.18f)};
    std::array<float, 2> start{}, highest{};
    std::array<bool, 2> isUp{}, cameDown{};
    std::array<Ref<ToolStick>, 2> sticks;
    for (size_t i = 0; i < 2; ++i) {
        sticks[i] = &duel.fighter(i).object().add<ToolStick>();
        sticks[i]->pushed = ways[i];  // from the first step on, or an umbrella opens and bears him
        duel.fighter(i).playerDirection->letSteer(*sticks[i]);
        start[i] = duel.fighter(i).tranBodyUpper->position().y;
    }
    for (int step = 0; step < 600 && !(cameDown[0] && cameDown[1]); ++step) {
        duel.step();
        for (size_t i = 0; i < 2; ++i) {
            duel.fighter(i).barre->Hp = 1;
            const float height = duel.fighter(i).tranBodyUpper->position().y - start[i];
            highest[i] = std::max(highest[i], height);
            isUp[i] |= height > 5;
            cameDown[i] |= isUp[i] && height < 3;
        }
    }
    for (size_t i = 0; i < 2; ++i) {
        EXPECT_LT(highest[i], 3 * jump);
        EXPECT_EQ(cameDown[i], isUp[i]) << "from " << highest[i];
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, HeldStickTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

// What it holds follows the stick.
class RightHandTest : public testing::TestWithParam<int> {
protected:
    RightHandTest() { duel.ring.steps(20); }
    float height() const { return duel.ring.fighter().tranBodyUpper->position().y; }
    WeaponDuel duel{GetParam()};
};

TEST_P(RightHandTest, DoesNotHoldHimDownWhenHeJumpsInWalking) {
    for (int step = 0; step < 60; ++step) duel.push();
    const float before = height();
    float highest = before;
    duel.ring.fighter().playerDirection->TakeJump();
    for (int step = 0; step < 60; ++step) {
        duel.push();
        highest = std::max(highest, height());
    }
    EXPECT_GT(highest, before + 2.5f);
}

// It would lift him off while he charges, and the jump would throw him up from there. However long he has
// stood still, he can jump.
TEST_P(RightHandTest, MakesHisJumpNoHigher) {
    duel.ring.steps(150);
    const float before = height();
    float highest = before;
    for (int step = 0; step < 110; ++step) {
        duel.push(step < 35 ? Vec2(0, 0.25f) : Vec2());
        highest = std::max(highest, height());
    }
    EXPECT_GT(highest, before + 3);
    EXPECT_LT(highest, before + 7);
}

// 10 degrees off straight down are a sixth of a push to the side: 1.3 units a second.
TEST_P(RightHandTest, GoesSlowlyAsideWhenHeAimsNearlyDown) {
    const Object& hand = *duel.ring.fighter().tranHandRight;
    const float before = hand.position().x;
    for (int step = 0; step < 75; ++step) duel.push(Vec2(0, -0.25f).rotated(10));
    EXPECT_NEAR(hand.position().x - before, 2, 1);
}

TEST_P(RightHandTest, FollowsHisStickWhereverHeIsWithoutGravity) {
    the<Physics>().setGravity({});
    duel.ring.fighter().corpsDeAutreStick->teleportGroup({-10, 12});
    const float before = height();
    for (int step = 0; step < 150; ++step) duel.push({0, 0.25f});
    EXPECT_GT(height(), before + 5);
}

INSTANTIATE_TEST_SUITE_P(Weapons, RightHandTest, testing::Values(36, 59, 65, 66, 68, 69),
                         testing::PrintToStringParamName());

TEST(UprightWeaponTest, WhoseAimTremblesAboutTheVerticalHoldsItToOneSide) {
    WeaponDuel duel(8);
    duel.push({-0.25f, 0});
    for (int step = 0; step < 20; ++step) {
        duel.push({step % 2 ? 0.01f : -0.01f, 0.25f});
        ASSERT_TRUE(duel.weapons[1]->isLeft()) << "after " << step << " steps";
    }
    duel.push({0.1f, 0.23f});
    EXPECT_FALSE(duel.weapons[1]->isLeft());
}

TEST(RearmedWeaponTest, InANewRoundTheButtonAimsAtTheEnemyAgain) {
    WeaponDuel duel(48);
    duel.push({-0.25f, 0});
    ASSERT_TRUE(duel.weapons[1]->isLeft());
    duel.give(48);
    duel.letGo();
    duel.weapons[1]->arm();
    EXPECT_FALSE(duel.weapons[1]->isLeft());
}

TEST(PausedWeaponTest, WhoLetsGoInABreakHasNotFired) {
    for (const bool breaks : {false, true}) {
        WeaponDuel duel(48);
        duel.untilReady();
        duel.push();
        Object& reason = Object::make("break");
        if (breaks) the<Standstill>().begin(reason);
        duel.ring.stick().pushed = {};
        App::current().frame(0.1f);
        the<Standstill>().end(reason);
        duel.ring.steps(3);
        EXPECT_EQ(duel.weapons[1]->isUsingSkill(), !breaks);
    }
}

}  // namespace
