#include "engine/physics/Collider.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/TeamBattleManager.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct GundamShieldTest : NearDuel {
    GundamShieldTest() : NearDuel(50) {}
    int flying() const {
        return part("first box").isShown() + part("second box").isShown() + part("third box").isShown();
    }
};

TEST_F(GundamShieldTest, TheBoxesTakeOffOneByOneAndSquirtAtTheNearestHead) {
    enemyAt(4.5f);
    use();
    EXPECT_FALSE(duel.weapon().get<Collider>()->isEnabled());
    duel.ring.steps(3);
    EXPECT_EQ(flying(), 1);
    duel.ring.steps(6);
    EXPECT_EQ(flying(), 3);
    const Object& box = part("second box");
    const Vec2 way = (foe.tranHead->position2() - box.position2()).normalized();
    EXPECT_GT(dot(box.right(), way), 0.98f);
    duel.ring.steps(41);
    EXPECT_GT(lost(), 0.05f);
    duel.ring.steps(105);
    EXPECT_EQ(flying(), 0);
    EXPECT_TRUE(duel.weapon().get<Collider>()->isEnabled());
}

TEST(LunchTrayTest, ItLooksForANearerEnemyEveryHalfSecond) {
    WeaponDuel duel(0, 3);
    GameManager::Instance()->duelType = Duel::DuelType::TeamBattle;
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    team.assign(3, {.isActive = true});
    for (int i = 0; i < 3; ++i) team[static_cast<size_t>(i)].teamID = i + 1;
    GameEndCtrl::of(*duel.ring.fighter().gamingPlayerManager)->survivePlayers = {0, 1, 2};
    const auto bringThird = [&](float away) {
        duel.ring.fighter(2).corpsDeAutreStick->teleportGroup({duel.place(0) + away - duel.place(2), 0});
    };
    duel.give(50);
    duel.untilReady();
    duel.bringFoe(12);
    bringThird(-20);
    duel.useSkill();
    duel.ring.steps(10);
    bringThird(-8);
    const Object& box = *duel.find("second box");
    EXPECT_NEAR(duel.stepsUntil([&] { return box.right().x < 0; }), 15, 1);
    EXPECT_GT(box.affine().up.y, 0) << "it hangs upright, though he aims to the right";
}

}  // namespace
