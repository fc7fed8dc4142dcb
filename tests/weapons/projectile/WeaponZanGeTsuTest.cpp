#include "match/weapons/WeaponDuel.h"

#include "engine/assets/Resources.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "weapons/projectile/BulletZanGeTsuWave.h"

#include <gtest/gtest.h>

namespace {

struct WeaponZanGeTsuTest : testing::Test {
    WeaponZanGeTsuTest() {
        duel.ring.fighter(1).object().hide();
        duel.untilReady();
        duel.useSkill();
    }
    bool isLarge() const { return duel.weapon().localScale().x == 1; }
    static size_t waves() { return WeaponDuel::sentOut<Game::BulletZanGeTsuWave>().size(); }
    WeaponDuel duel{46};
    const CollisionWeapon& blows = *duel.weapon().get<CollisionWeapon>();
};

TEST_F(WeaponZanGeTsuTest, UsedTwiceItSendsOffAWave) {
    duel.ring.steps(5);  // it grows
    EXPECT_TRUE(isLarge());
    EXPECT_TRUE(duel.shows("fog"));
    const float damage = blows.DAMAGE;
    duel.ring.steps(50);
    duel.useSkill();
    EXPECT_EQ(waves(), 1u);
    EXPECT_FALSE(duel.shows("fog"));
    EXPECT_FALSE(isLarge());
    EXPECT_FLOAT_EQ(blows.DAMAGE * 2, damage);
    duel.ring.steps(100);
    duel.useSkill();
    EXPECT_FALSE(isLarge()) << "it rests";
    EXPECT_EQ(waves(), 0u);
}

TEST_F(WeaponZanGeTsuTest, LeftAloneItGetsSmallWithoutAWave) {
    duel.ring.steps(302);
    EXPECT_FALSE(isLarge());
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("fog"); }), 300, 3);
    EXPECT_EQ(waves(), 0u);
}

TEST(BulletZanGeTsuWaveTest, StopsAtWhomItHitsAndStiffensHimUnlessNothingHurts) {
    for (const bool harmless : {false, true}) {
        WeaponDuel duel;
        GameManager::Instance()->isNotHurtSetting = harmless;
        const PlayerRoot& foe = duel.ring.fighter(1);
        auto& wave = *instantiate(resources().prefab("Prefabs/Duel/Weapons/ZanGeTsu/BulletZanGeTsuWave"))
                          ->get<Game::BulletZanGeTsuWave>();
        wave.OnInit(9);
        wave.OnFire(foe.tranBodyUpper->position2() - Vec2(2, 0), {1, 0});
        const auto isStiff = [&] { return (foe.headRigibody->constraints() & Freeze::rotation) != 0; };
        EXPECT_EQ(duel.stepsUntil(isStiff, 40) < 40, !harmless);
        EXPECT_EQ(foe.barre->Hp < 1, !harmless);
        const float place = wave.object().position().x;
        duel.ring.steps(3);
        EXPECT_EQ(wave.object().position().x > place + 0.2f, harmless);
    }
}

}  // namespace
