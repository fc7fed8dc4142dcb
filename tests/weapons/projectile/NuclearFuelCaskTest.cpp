#include "match/weapons/WeaponDuel.h"

#include "match/fighter/AbnormalState.h"
#include "weapons/parts/DelayedStrike.h"

#include <gtest/gtest.h>

namespace {

TEST(NuclearFuelCaskTest, PuddlesLieApartAndMakeHeadsGrow) {
    WeaponDuel duel(79);
    PlayerRoot& foe = duel.ring.fighter(1);
    duel.untilReady();
    duel.useSkill();
    std::vector<Game::DelayedStrike*> puddles;
    duel.stepsUntil([&] { return !(puddles = WeaponDuel::sentOut<Game::DelayedStrike>()).empty(); }, 150);
    ASSERT_FALSE(puddles.empty());
    const Vec2 puddle = puddles.front()->object().position2();
    EXPECT_NEAR(puddle.y, 0, 0.1f);
    const float before = foe.tranHead->localScale().x;
    foe.corpsDeAutreStick->teleportGroup(puddle + Vec2(0, 1.6f) - foe.corpsDeAutreStick->position());
    duel.ring.steps(25);
    EXPECT_NEAR(foe.tranHead->localScale().x, before * 2, 1e-4f);
    for (int i = 0; i < 30; ++i) {
        duel.ring.steps(5);
        puddles = WeaponDuel::sentOut<Game::DelayedStrike>();
        for (size_t a = 0; a < puddles.size(); ++a)
            for (size_t b = 0; b < a; ++b)
                EXPECT_GE(distance(puddles[a]->object().position2(), puddles[b]->object().position2()), 3);
    }
    duel.ring.steps(60);
    EXPECT_TRUE(WeaponDuel::sentOut<Game::DelayedStrike>().empty()) << "all dry up with the skill";
}

TEST(NuclearFuelCaskTest, WhatHitsAWallOrACeilingLiesOnTheFloorBeforeIt) {
    for (const Vec2 aim : {Vec2(0.25f, 0), Vec2(0.15f, 0.2f)}) {
        WeaponDuel duel(79);
        duel.bringFoe(-10);
        const float wall = duel.place(0) + 3;
        duel.ring.addBox("mur", {wall + 2, 5}, {4, 10});
        duel.ring.addBox("sol", {wall - 4, 6.5f}, {8, 1});
        duel.untilReady();
        duel.useSkill(aim);
        size_t seen = 0;
        for (int i = 0; i < 150; ++i) {
            duel.ring.steps(1);
            for (const auto* puddle : WeaponDuel::sentOut<Game::DelayedStrike>()) {
                ++seen;
                EXPECT_NEAR(puddle->object().position2().y, 0, 0.1f);
                EXPECT_LT(puddle->object().position2().x, wall - 0.8f);
            }
        }
        EXPECT_GT(seen, 0u);
    }
}

TEST(NuclearFuelCaskTest, WhoStaysUnderItIsStungOnceAndSwellsAgain) {
    WeaponDuel duel(79);
    const Object& head = *duel.ring.fighter(1).tranHead;
    const float usual = head.localScale().x;
    duel.untilReady();
    duel.bringFoe(4.5f);
    duel.useSkill();
    duel.ring.steps(190);
    EXPECT_NEAR(duel.health(1), 0.999f, 1e-5f);
    EXPECT_NEAR(head.localScale().x, usual * 2, 1e-4f);
    EXPECT_GT(duel.ring.fighter(1).barre->object().position().y, head.position().y + 4) << "over his hat";
    ASSERT_TRUE(head.find("daisy"));
    EXPECT_TRUE(head.find("daisy")->isShown());
    duel.ring.steps(150);
    EXPECT_FALSE(head.find("daisy")->isShown()) << "it goes with the big head";
}

TEST(NuclearFuelCaskTest, AStateThatDoesNotExistIsIgnored) {
    WeaponDuel duel(79);
    AbnormalState& states = *duel.ring.fighter(1).object().get<AbnormalState>();
    for (const int number : {-1, 99}) {
        const auto unknown = static_cast<AbnormalType>(number);
        states.EnterAbnormalState(unknown, 1);
        EXPECT_FALSE(states.isActive(unknown));
    }
}

}  // namespace
