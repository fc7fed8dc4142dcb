#include "match/fighter/BaseAbnormalState.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/transforming/SparkLenceBodyTigger.h"

#include <gtest/gtest.h>

namespace {

struct SparkLenceTest : testing::Test {
    SparkLenceTest() {
        duel.untilReady();
        duel.push();
        duel.letGo();
        duel.ring.steps(50);
    }
    float size() const { return own.tranHead->localScale().x; }
    float lossFrom(float damage) {
        own.barre->Hp = 1;
        own.barre->TakeDamage(damage);
        return 1 - own.barre->Hp;
    }
    WeaponDuel duel{52, 1};
    PlayerRoot& own = duel.ring.fighter();
};

TEST_F(SparkLenceTest, AGiantStandsAndFeelsLess) {
    EXPECT_NEAR(size(), 2, 1e-4f);
    EXPECT_GT(own.tranHead->position().y, 1.7f * restHeightOfHead());
    EXPECT_LT(widestGap(own), 0.3f);
    EXPECT_NEAR(lossFrom(0.5f), 0.2f, 1e-5f);
    duel.ring.steps(250);
    EXPECT_NEAR(size(), 1, 1e-4f);
    EXPECT_NEAR(lossFrom(0.5f), 0.5f, 1e-5f);
    EXPECT_TRUE(isStanding(own));
}

TEST_F(SparkLenceTest, IsFiftyTimesAsHeavyAndLeavesNothingOnHim) {
    const float giant = own.corpsDeAutreStick->mass();
    EXPECT_EQ(own.object().allBelow<Game::SparkLenceBodyTigger>().size(), 10u);
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_NEAR(giant / own.corpsDeAutreStick->mass(), 50, 1e-3f);
    EXPECT_TRUE(own.object().allBelow<Game::SparkLenceBodyTigger>(Hidden::include).empty());
}

TEST_F(SparkLenceTest, AGiantWhoIsShrunkStaysInOnePiece) {
    own.abnormalState->EnterAbnormalState(AbnormalType::Lessen, 1);
    for (int step = 0; step < 80; ++step) {
        ASSERT_LT(widestGap(own), 0.2f) << step;
        duel.ring.steps(1);
    }
}

TEST(GiantTest, EachPartHurtsByTheSharesAndThenRestsForTenSteps) {
    WeaponDuel duel(52);
    duel.untilReady();
    duel.useSkill();
    const auto bump = [&](const char* with, const char* part) {
        Object& own = *duel.ring.fighter().object().find(with);
        PlayerRoot& foe = duel.ring.fighter(1);
        foe.barre->Hp = 1;
        own.get<Game::SparkLenceBodyTigger>()->collisionEnter(
            {*own.get<Collider>(), *foe.object().find(part)->get<Collider>(), {}, {}});
        return 1 - foe.barre->Hp;
    };
    EXPECT_NEAR(bump("head", "head"), 0.25f, 1e-5f);
    EXPECT_NEAR(bump("chest", "chest"), 0.2f, 1e-5f);
    duel.ring.steps(9);
    EXPECT_EQ(bump("head", "left leg"), 0);
    duel.ring.steps(1);
    EXPECT_NEAR(bump("head", "left leg"), 0.15f, 1e-5f);
}

TEST_F(SparkLenceTest, ANewRoundOrWeaponBeginsWithAnOrdinaryFighter) {
    duel.give(52);
    EXPECT_NEAR(size(), 1, 1e-4f);
    duel.untilReady();
    duel.push();
    duel.letGo();
    duel.ring.steps(50);
    duel.give(8);
    EXPECT_NEAR(size(), 1, 1e-4f);
    EXPECT_NEAR(lossFrom(0.5f), 0.5f, 1e-5f);
}

}  // namespace
