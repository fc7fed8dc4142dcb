#include "match/weapons/WeaponDuel.h"

#include "match/fighter/AbnormalState.h"

#include <gtest/gtest.h>

namespace {

struct GrappinTest : testing::Test {
    bool isOut() const { return duel.find("hook")->isShown(); }
    WeaponDuel duel{3};
};

TEST_F(GrappinTest, DrawsHimToAWall) {
    const float start = duel.place(0);
    duel.ring.addBox("mur", {start + 9, 3}, {1, 6});
    duel.untilReady();
    duel.useSkill();
    EXPECT_TRUE(isOut());
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 120);
    EXPECT_GT(duel.place(0), start + 4);
}

TEST_F(GrappinTest, DrawsWhomItMeets) {
    duel.bringFoe(7);
    const float start = duel.place(1);
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.health(1) < 1; }, 100);
    const float once = duel.health(1);
    EXPECT_FLOAT_EQ(once, 0.9f);
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 150);
    EXPECT_LT(duel.place(1), start - 2);
    EXPECT_EQ(duel.health(1), once);
}

TEST_F(GrappinTest, LetsGoOfWhomHasFallen) {
    duel.bringFoe(7);
    duel.untilReady();
    duel.useSkill();
    duel.stepsUntil([&] { return duel.health(1) < 1; }, 100);
    duel.ring.fighter(1).deadAnimation();
    EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 5);
}

TEST_F(GrappinTest, ComesBackWithNothing) {
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    EXPECT_NEAR(duel.stepsUntil([&] { return !isOut(); }), 58, 1);
}

TEST_F(GrappinTest, ALooseThingOrAWeaponSendsItBack) {
    for (const char* tag : {"Untagged", "arme"}) {
        const float start = duel.place(0);
        Object& thing = duel.ring.addBox(tag, {start + 7, 3}, {1, 6});
        duel.untilReady();
        duel.useSkill();
        EXPECT_LT(duel.stepsUntil([&] { return !isOut(); }), 20) << tag;
        EXPECT_LT(duel.place(0), start + 1) << tag;
        thing.destroy();
    }
}

TEST_F(GrappinTest, OnlyTheStickHasToWaitAtFirst) {
    duel.useSkill();
    EXPECT_FALSE(isOut());
    duel.weapons[1]->TakeSkill();
    EXPECT_TRUE(isOut());
}

TEST_F(GrappinTest, TheHookStillHurtsWhileHeIsDisarmed) {
    duel.bringFoe(7);
    duel.untilReady();
    duel.useSkill();
    duel.ring.fighter().abnormalState->EnterAbnormalState(AbnormalType::Disarm, 3);
    duel.ring.steps(100);
    EXPECT_FLOAT_EQ(duel.health(1), 0.9f);
    EXPECT_TRUE(isOut());
}

}  // namespace
