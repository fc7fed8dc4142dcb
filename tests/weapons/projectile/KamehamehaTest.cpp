#include "match/weapons/WeaponDuel.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/fighter/brace.h"
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/ThrownBullet.h"

#include <gtest/gtest.h>

namespace {

struct KamehamehaTest : testing::Test {
    KamehamehaTest() { duel.ring.fighter(1).object().hide(); }
    static Object* wave() {
        const auto all = WeaponDuel::sentOut<Game::ThrownBullet>();
        return all.empty() ? nullptr : &all.front()->object();
    }
    bool isBraced() const { return Game::isBraced(duel.ring.fighter()); }
    WeaponDuel duel{56};
};

TEST_F(KamehamehaTest, NeedsThreeSecondsOfCharging) {
    duel.ring.steps(110);
    EXPECT_TRUE(duel.shows("fizz"));
    duel.useSkill();
    EXPECT_FALSE(wave());
    duel.ring.steps(145);
    EXPECT_FALSE(duel.shows("fizz"));
    duel.useSkill();
    EXPECT_TRUE(wave());
}

TEST_F(KamehamehaTest, ItsFoamIsHisThoughHeStandsInHisEnemy) {
    duel.ring.fighter(1).object().show();
    for (int step = 0; step < 252; ++step) {
        duel.bringFoe(1.2f);
        duel.ring.steps(1);
    }
    duel.useSkill();
    ASSERT_TRUE(wave());
    EXPECT_EQ(wave()->layer(), the<Layers>().number("SolBleu"));
}

TEST_F(KamehamehaTest, HeSteersItAndStandsFastUntilItBursts) {
    duel.ring.steps(252);
    duel.useSkill();
    EXPECT_TRUE(isBraced());
    duel.ring.steps(20);
    const Vec2 before = wave()->position2();
    EXPECT_GT(before.x, duel.weapon().position().x + 2);
    duel.ring.stick().pushed = {0, 0.25f};
    duel.ring.steps(40);
    EXPECT_GT(wave()->position().y, before.y + 2);
    duel.ring.steps(95);
    EXPECT_FALSE(wave());
    EXPECT_FALSE(isBraced());
    EXPECT_EQ(WeaponDuel::sentOut<Game::DelayedStrike>().size(), 1u);
}

TEST_F(KamehamehaTest, TheBottleHitsOnlyFromTheChargeUntilItIsOpened) {
    const Collider& bottle = *duel.weapon().get<Collider>();
    const auto untilItHits = [&] { return duel.stepsUntil([&] { return bottle.isEnabled(); }); };
    EXPECT_NEAR(untilItHits(), 100, 2);
    duel.ring.steps(155);
    duel.useSkill();
    EXPECT_NEAR(untilItHits(), 300, 3);
}

TEST_F(KamehamehaTest, WhoHasLetItSinkIntoTheFloorIsNotFlungUpByIt) {
    const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    duel.ring.steps(50);
    const float stands = hips.position().y;
    for (const float aside : {-0.04f, 0.0f, 0.04f}) {
        duel.weapons[1]->ResetWeapon();
        float top = 0;
        for (int step = 0; step < 130; ++step) {
            duel.push({aside, -0.25f});
            top = std::max(top, hips.position().y);
        }
        EXPECT_LT(top, stands + 0.6f) << aside;
        EXPECT_FALSE(duel.weapon().get<Collider>()->isTrigger());
    }
}

TEST_F(KamehamehaTest, WhoLosesItIsFreeWhileTheWaveFliesOn) {
    duel.ring.steps(252);
    duel.useSkill();
    duel.weapons[1]->OnDisarm();
    EXPECT_FALSE(isBraced());
    duel.ring.steps(140);
    EXPECT_TRUE(wave());
    duel.ring.steps(15);
    EXPECT_FALSE(wave());
    duel.weapons[1]->ExitDisarm();
    EXPECT_FALSE(isBraced());
}

TEST_F(KamehamehaTest, WhoLosesItSteersNoLonger) {
    duel.ring.steps(252);
    duel.useSkill();
    duel.push({0, 0.25f});
    duel.weapons[1]->OnDisarm();
    duel.ring.stick().pushed = {0.25f, 0};
    duel.ring.steps(40);
    EXPECT_GT(wave()->get<Body>()->velocity().normalized().y, 0.95f) << "it has turned to where he last did";
}

}  // namespace
