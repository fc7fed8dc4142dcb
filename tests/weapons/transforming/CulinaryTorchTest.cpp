#include "match/weapons/WeaponDuel.h"

#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"

#include <gtest/gtest.h>

namespace {

struct CulinaryTorchTest : testing::Test {
    float gas() const { return duel.ring.fighter().object().find("gas/bar/fill")->get<Sprite>()->size.x; }
    bool burns() const { return duel.shows("torch/flame"); }
    void use() {
        duel.push();
        duel.letGo();
    }
    WeaponDuel duel{77, 1};
};

TEST_F(CulinaryTorchTest, AFullOneBurnsForFiveSeconds) {
    duel.ring.steps(99);
    EXPECT_EQ(gas(), 0);
    duel.ring.steps(503);
    EXPECT_EQ(gas(), 1);
    use();
    duel.ring.steps(240);
    EXPECT_TRUE(burns());
    duel.ring.steps(15);
    EXPECT_FALSE(burns());
    EXPECT_LT(gas(), 0.02f);
}

TEST_F(CulinaryTorchTest, ItsBarGoesWithHisHealthAndIsBackInTheNextRound) {
    PlayerRoot& own = duel.ring.fighter();
    const Object& bar = *own.object().find("gas");
    own.hp->setLocalScale({1.5f, 1.5f, 1});
    duel.ring.steps(1);
    EXPECT_EQ(bar.localScale().x, own.hp->localScale().x);
    EXPECT_LT(distance(bar.position2(), own.hp->position2()), 0.1f);
    own.deadAnimation();
    own.object().show();
    duel.ring.steps(1);
    EXPECT_FALSE(bar.isShown());
    own.barre->OnGameReset();
    duel.weapons[1]->ResetWeapon();
    duel.ring.steps(1);
    EXPECT_TRUE(bar.isShown());
}

TEST_F(CulinaryTorchTest, ItGetsHotterTwiceAndBeginsGreenEachTime) {
    const auto flame = [&] { return duel.weapon().find("torch/flame")->get<Particles>()->startColor; };
    duel.ring.steps(602);
    use();
    const Color green = flame();
    EXPECT_NEAR(duel.stepsUntil([&] { return flame() != green; }), 100, 1);
    const Color blue = flame();
    EXPECT_NEAR(duel.stepsUntil([&] { return flame() != blue; }), 75, 1);
    use();
    use();
    EXPECT_TRUE(burns());
    EXPECT_EQ(flame(), green);
}

TEST_F(CulinaryTorchTest, TheSecondUsePutsItOutAndGasComesBack) {
    duel.ring.steps(250);
    use();
    duel.ring.steps(50);
    use();
    EXPECT_FALSE(burns());
    const float left = gas();
    duel.ring.steps(50);
    EXPECT_NEAR(gas(), left + 0.1f, 0.01f);
    use();
    EXPECT_TRUE(burns());
}

TEST(CulinaryTorchFlameTest, BurnsWhoStandsInItTwiceASecond) {
    WeaponDuel duel(77);
    duel.bringFoe(3);
    duel.ring.steps(602);
    duel.useSkill();
    int burns = 0;
    for (int i = 0; i < 250; ++i) {
        const float before = duel.health(1);
        duel.ring.steps(1);
        burns += duel.health(1) < before;
    }
    EXPECT_NEAR(burns, 10, 2);
}

}  // namespace
