#include "match/fighter/brace.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct FireBottleTest : NearDuel {
    FireBottleTest() : NearDuel(28) {}
    bool burns() const { return part("bottle/puddle").isShown(); }
};

TEST_F(FireBottleTest, WhoStandsInThePuddleBurnsUntilItIsDry) {
    enemyAt(5);
    use();
    ASSERT_LT(duel.stepsUntil([&] { return burns(); }, 100), 100);
    foe.barre->Hp = 1;
    duel.ring.steps(5);
    enemyAt(30);
    EXPECT_TRUE(foe.tranHead->find("red face"));
    EXPECT_NEAR(duel.stepsUntil([&] { return !burns(); }), 144, 4) << "he has run away, on fire";
    EXPECT_NEAR(lost(), 0.28f, 0.01f);
    const float before = lost();
    duel.ring.steps(10);
    EXPECT_EQ(lost(), before);
    EXPECT_FALSE(foe.tranHead->find("red face"));
}

TEST_F(FireBottleTest, TheButtonThrowsItAtHisEnemyWhenHeHasNeverAimed) {
    enemyAt(-5);
    duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
    duel.weapons[1]->arm();
    duel.weapons[1]->TakeSkill();
    duel.ring.steps(1);
    EXPECT_NEAR(part("bottle").get<Body>()->velocity().x, -15, 1);
}

TEST_F(FireBottleTest, ItBurnsWhereItHitsAlsoHighInTheAir) {
    enemyAt(4);
    foe.corpsDeAutreStick->teleportGroup({0, 6});
    Game::brace(foe, true);
    use({0.13f, 0.21f});
    ASSERT_LT(duel.stepsUntil([&] { return burns(); }, 50), 50);
    EXPECT_GT(part("bottle").position().y, 4);
    duel.ring.steps(160);
    EXPECT_NEAR(lost(), 0.28f, 0.01f);
}

TEST_F(FireBottleTest, WithoutAnybodyInItItDriesUpAtOnce) {
    use();
    ASSERT_LT(duel.stepsUntil([&] { return burns(); }, 200), 200);
    EXPECT_NEAR(duel.stepsUntil([&] { return !burns(); }), 5, 2);
}

}  // namespace
