#include "weapons/effect/NearDuel.h"

namespace {

struct ChickenNestTest : NearDuel {
    ChickenNestTest() : NearDuel(30) {}
    bool does(const char* what) const { return part("chick").find(what)->isShown(); }
};

TEST_F(ChickenNestTest, HatchesWalksToTheNextOneAndPecksTenTimes) {
    enemyAt(9);
    use({0.05f, 0});
    EXPECT_TRUE(does("egg"));
    ASSERT_LT(duel.stepsUntil([&] { return does("turned/walks"); }, 100), 100);
    ASSERT_LT(duel.stepsUntil([&] { return does("turned/pecks"); }, 100), 100);
    foe.barre->Hp = 1;
    EXPECT_NEAR(duel.stepsUntil([&] { return !part("chick").isShown(); }), 100, 3);
    EXPECT_NEAR(lost(), 10 * 0.03f, 0.031f);
}

TEST_F(ChickenNestTest, ABatDoesNotKeepItOff) {
    duel.give(8, 2);
    for (const float away : {3.0f, 5.0f, 7.0f, 9.0f}) {
        enemyAt(away);
        use();
        duel.ring.steps(405);
        EXPECT_GT(lost(), 0.25f) << away;
    }
}

TEST_F(ChickenNestTest, NoticesWhoLowersHisShieldAfterItHasHatched) {
    enemyAt(6);
    use({0.05f, 0});
    const auto hatches = [&] {
        foe.objShield->show();
        return !does("egg");
    };
    ASSERT_LT(duel.stepsUntil(hatches, 100), 100);
    duel.ring.steps(5);
    EXPECT_TRUE(does("turned/waits"));
    foe.objShield->hide();
    duel.ring.steps(5);
    EXPECT_TRUE(does("turned/walks") || does("turned/pecks"));
}

TEST_F(ChickenNestTest, WaitsWhereNobodyIs) {
    use({0.05f, 0});
    duel.ring.steps(100);
    EXPECT_TRUE(does("turned/waits"));
    duel.ring.steps(105);
    EXPECT_FALSE(part("chick").isShown());
}

}  // namespace
