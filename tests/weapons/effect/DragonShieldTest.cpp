#include "engine/physics/Collider.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct DragonShieldTest : NearDuel {
    DragonShieldTest() : NearDuel(1) {}
    bool isThere() const { return duel.ring.fighter().tranHead->get<Collider>()->isEnabled(); }
    bool hasLid() const { return duel.weapon().get<Collider>()->isEnabled(); }
};

TEST_F(DragonShieldTest, HeHidesWhileTheKettleSteams) {
    enemyAt(5);
    use();
    EXPECT_FALSE(isThere());
    EXPECT_FALSE(hasLid());
    duel.ring.steps(45);
    EXPECT_EQ(lost(), 0) << "it has not begun";
    duel.ring.steps(90);
    EXPECT_GT(lost(), 0.1f);
    EXPECT_NEAR(duel.stepsUntil([&] { return isThere(); }), 14, 3);
    duel.ring.steps(2);
    EXPECT_TRUE(hasLid());
}

TEST_F(DragonShieldTest, TheSteamAlsoReachesWhoStandsClosest) {
    for (const float away : {1.2f, -1.2f}) {
        duel.stepsUntil([&] { return duel.shows("ready"); });
        use({away < 0 ? -0.25f : 0.25f, 0});
        duel.ring.steps(45);
        enemyAt(away);
        duel.ring.steps(90);
        EXPECT_GT(lost(), 0.05f) << away;
    }
}

TEST_F(DragonShieldTest, TheEndOfARoundBringsHimBack) {
    use();
    duel.ring.steps(20);
    duel.weapons[1]->GameEndResetWeapon();
    EXPECT_TRUE(isThere());
    EXPECT_TRUE(hasLid());
    EXPECT_FALSE(part("DragonShieldEffect").isShown());
}

}  // namespace
