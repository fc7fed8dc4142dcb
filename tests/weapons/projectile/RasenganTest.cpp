#include "match/weapons/WeaponDuel.h"

#include "engine/physics/Collider.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/Equilibre.h"

#include <gtest/gtest.h>

namespace {

struct RasenganTest : testing::Test {
    RasenganTest() { duel.ring.steps(252); }
    const Object* wool() const { return foe.tranBodyUpper->find("wound"); }
    bool hasBalance() const { return foe.corpsDeAutreStick->object().get<Equilibre>()->isEnabled(); }
    void untilHit() {
        duel.useSkill();
        ASSERT_LT(duel.stepsUntil([&] { return foe.barre->Hp < 1; }), 60) << "it is a dash";
    }

    WeaponDuel duel{57};
    PlayerRoot& own = duel.ring.fighter();
    PlayerRoot& foe = duel.ring.fighter(1);
};

TEST_F(RasenganTest, WhoIsHitFromBelowStaysInThePicture) {
    foe.corpsDeAutreStick->teleportGroup({own.tranBodyUpper->position().x - duel.place(1) + 3, 5});
    duel.useSkill({0.13f, 0.21f});
    ASSERT_LT(duel.stepsUntil([&] { return wool(); }, 60), 60);
    float highest = 0;
    for (int i = 0; i < 150; ++i) {
        duel.ring.steps(1);
        highest = std::max(highest, foe.tranHead->position().y);
    }
    EXPECT_LT(highest, 15);
}

TEST_F(RasenganTest, DragsHimAlongAndWindsUpWhomItMeets) {
    EXPECT_NEAR(duel.weapon().localScale().x, 1.4f, 1e-3f);
    const float start = own.corpsDeAutreStick->position().x;
    untilHit();
    const float blow = duel.weapon().get<CollisionWeapon>()->DAMAGE;
    EXPECT_NEAR(foe.barre->Hp, 0.8f - blow / 2, blow / 2 + 1e-4f) << "once, beside the blow of the ball";
    EXPECT_GT(own.corpsDeAutreStick->position().x, start + 6);
    EXPECT_FALSE(duel.shows("ball"));
    EXPECT_FALSE(duel.weapon().get<Collider>()->isEnabled());
    EXPECT_TRUE(wool());
    const float before = foe.corpsDeAutreStick->rotation();
    duel.ring.steps(95);
    EXPECT_FALSE(hasBalance());
    EXPECT_LT(foe.tranBodyUpper->position().y, 8);
    EXPECT_LT(widestGap(foe), 0.3f);
    EXPECT_GT(std::abs(foe.corpsDeAutreStick->rotation() - before), 360);
    duel.ring.steps(10);
    EXPECT_FALSE(wool());
    EXPECT_TRUE(hasBalance());
}

TEST_F(RasenganTest, TheNeedlesAreNeverGoneAndNeverGrow) {
    const auto size = [&] { return duel.weapon().find("needles")->affine().right.length(); };
    duel.give(57);
    EXPECT_FALSE(duel.shows("ball"));
    for (const int steps : {1, 60, 191}) {
        duel.ring.steps(steps);
        EXPECT_TRUE(duel.shows("needles"));
        EXPECT_NEAR(size(), 1, 1e-3f) << steps;
    }
    EXPECT_TRUE(duel.shows("ball"));
}

TEST_F(RasenganTest, HeHasHisBalanceBackWhenItGoes) {
    untilHit();
    duel.give(8);
    EXPECT_TRUE(hasBalance());
}

TEST_F(RasenganTest, AndWhenItsFighterFalls) {
    untilHit();
    own.deadAnimation();
    duel.ring.steps(2);
    EXPECT_TRUE(hasBalance());
    EXPECT_FALSE(wool());
}

TEST_F(RasenganTest, MeetingNobodyItEndsByItself) {
    foe.object().hide();
    duel.useSkill({0, 0.25f});
    duel.ring.steps(155);
    EXPECT_LT(duel.weapon().localScale().x, 0.5f);
    EXPECT_LT(widestGap(own), 0.3f);
}

TEST_F(RasenganTest, WhatHeAimsAtInFlightDoesNotTurnThePush) {
    duel.useSkill();
    duel.push({-0.25f, 0});
    duel.letGo();
    ASSERT_LT(duel.stepsUntil([&] { return !hasBalance(); }), 60);
    const float start = duel.place(1);
    duel.ring.steps(95);
    EXPECT_GT(duel.place(1), start + 1);
}

}  // namespace
