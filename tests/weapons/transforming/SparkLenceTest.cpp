#include "match/weapons/WeaponDuel.h"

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
