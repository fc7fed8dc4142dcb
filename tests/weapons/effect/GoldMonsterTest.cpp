#include "match/fighter/CollisionWeapon.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct GoldMonsterTest : NearDuel {
    GoldMonsterTest() : NearDuel(16) {}
    bool comesAgain() const { return part("GoldMonsterEffect/large").isShown(); }
};

TEST_F(GoldMonsterTest, BitesAgainOnlyWhomItHadWithinReach) {
    duel.weapon().get<CollisionWeapon>()->DAMAGE = 0;
    enemyAt(-3);
    use();
    EXPECT_FALSE(comesAgain()) << "he stands behind";
    duel.ring.steps(401);
    enemyAt(2.5f);
    use();
    EXPECT_TRUE(comesAgain());
    duel.ring.steps(5);
    EXPECT_GE(lost(), 0.1f - 1e-4f);
    enemyAt(9);
    duel.ring.steps(120);
    EXPECT_EQ(lost(), 0);
    foe.corpsDeAutreStick->teleportGroup(
        {part("GoldMonsterEffect/large/bite").position().x - duel.place(1), 0});
    duel.ring.steps(10);
    EXPECT_NEAR(lost(), 0.5f, 1e-4f) << "who walks in later is bitten, once";
}

}  // namespace
