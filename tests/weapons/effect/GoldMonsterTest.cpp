#include "weapons/effect/NearDuel.h"

namespace {

struct GoldMonsterTest : NearDuel {
    GoldMonsterTest() : NearDuel(16) {}
    bool comesAgain() const { return part("bites/large").isShown(); }
};

TEST_F(GoldMonsterTest, BitesAgainOnlyWhomItHadWithinReach) {
    use();
    EXPECT_FALSE(comesAgain());
    duel.ring.steps(401);
    enemyAt(2);
    use();
    EXPECT_TRUE(comesAgain());
    duel.ring.steps(20);
    EXPECT_GE(lost(), 0.1f);
    enemyAt(2);
    duel.ring.steps(40);
    EXPECT_GE(lost(), 0.25f);
}

}  // namespace
