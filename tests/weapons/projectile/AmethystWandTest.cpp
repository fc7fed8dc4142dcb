#include "match/weapons/WeaponDuel.h"

#include "engine/physics/Collider.h"
#include "match/fighter/AbnormalState.h"
#include "weapons/projectile/AmethystWandBullet.h"

#include <gtest/gtest.h>

namespace {

struct AmethystWandTest : testing::Test {
    AmethystWandTest() {
        duel.give(8, 2);
        duel.untilReady();
        duel.useSkill({0, 0.25f});
        candy = WeaponDuel::sentOut<AmethystWandBullet>().at(0);
    }
    void hit(const char* part) { candy->triggerEnter(*foe.object().find(part)->getBelow<Collider>()); }
    float size(const char* part) const { return foe.object().find(part)->localScale().x; }
    WeaponDuel duel{75};
    PlayerRoot& foe = duel.ring.fighter(1);
    AmethystWandBullet* candy = nullptr;
};

TEST_F(AmethystWandTest, MakesPeopleSmallForAWhile) {
    hit("chest");
    EXPECT_NEAR(size("chest"), 0.7f, 1e-4f);
    EXPECT_EQ(size("bat"), 1);
    EXPECT_NEAR(foe.barre->Hp, 0.98f, 1e-5f);
    EXPECT_TRUE(foe.tranHead->find("face/pucker")->isShown());
    duel.ring.steps(102);
    EXPECT_FALSE(foe.tranHead->find("face/pucker")->isShown());
    EXPECT_NEAR(size("chest"), 1, 1e-4f);
}

TEST_F(AmethystWandTest, OrTheirWeapons) {
    hit("bat");
    EXPECT_EQ(size("bat"), 0.5f);
    EXPECT_EQ(size("chest"), 1);
    EXPECT_EQ(foe.barre->Hp, 1);
    duel.ring.steps(102);
    EXPECT_EQ(size("bat"), 1);
}

TEST_F(AmethystWandTest, TheCandySticksAndStaysSourUntilItsTimeIsOver) {
    hit("bat");
    const Vec2 place = candy->object().position2();
    duel.ring.steps(190);
    EXPECT_LT(distance(candy->object().position2(), place), 0.1f);
    hit("head");
    EXPECT_NEAR(foe.barre->Hp, 0.98f, 1e-5f) << "as much on the head as anywhere";
    EXPECT_NEAR(size("chest"), 0.7f, 1e-4f);
    duel.ring.steps(12);
    EXPECT_FALSE(candy->object().isShown());
}

TEST_F(AmethystWandTest, AWeaponGrowsAgainWhenWhoShrankItFalls) {
    hit("bat");
    duel.ring.fighter().deadAnimation();
    duel.ring.steps(102);
    EXPECT_EQ(size("bat"), 1);
}

TEST_F(AmethystWandTest, AWeaponGrowsAgainWhileWhoShrankItIsDisarmed) {
    hit("bat");
    duel.ring.fighter().abnormalState->EnterAbnormalState(AbnormalType::Disarm, 4);
    duel.ring.steps(98);
    EXPECT_EQ(size("bat"), 0.5f);
    duel.ring.steps(4);
    EXPECT_EQ(size("bat"), 1);
}

TEST_F(AmethystWandTest, ANewRoundGivesThemTheirSizeBack) {
    hit("bat");
    hit("chest");
    duel.give(75);
    EXPECT_NEAR(size("chest"), 1, 1e-4f);
    EXPECT_EQ(size("bat"), 1);
}

}  // namespace
