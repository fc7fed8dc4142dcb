#include "match/weapons/WeaponTiggerBullet.h"

#include "WeaponDuel.h"
#include "engine/physics/Collider.h"

#include <gtest/gtest.h>

namespace {

struct WeaponTiggerBulletTest : testing::Test {
    template <class Trigger> float touch(Trigger& flame, const char* part) {
        foe.barre->Hp = 1;
        flame.triggerEnter(*foe.object().find(part)->getBelow<Collider>());
        return 1 - foe.barre->Hp;
    }
    WeaponDuel duel;
    PlayerRoot& foe = duel.ring.fighter(1);
    Game::WeaponTiggerBullet& flame = Object::make("flame").add<Game::WeaponTiggerBullet>();
    BlueSkillTrigger& blue = Object::make("blue").add<BlueSkillTrigger>();
    bool canMove() const { return !(foe.corpsDeAutreStick->constraints() & Freeze::rotation); }
};

TEST_F(WeaponTiggerBulletTest, EachPartTakesItsShareAndThenItRests) {
    const std::pair<const char*, float> shares[] = {
        {"chest", 0.05f / 1.5f}, {"left leg", 0.025f}, {"head", 0.05f / 1.2f}};
    for (const auto& [part, damage] : shares) {
        duel.ring.steps(26);
        EXPECT_NEAR(touch(flame, part), damage, 1e-6f) << part;
        EXPECT_EQ(touch(flame, part), 0) << "it rests";
    }
}

TEST_F(WeaponTiggerBulletTest, ShieldsAndMatchesWithoutDamageKeepItOff) {
    duel.ring.steps(1);
    foe.objShield->show();
    EXPECT_EQ(touch(blue, "chest"), 0);
    EXPECT_TRUE(canMove());
    foe.objShield->hide();
    GameManager::Instance()->isNotHurtSetting = true;
    EXPECT_EQ(touch(blue, "chest"), 0);
    EXPECT_TRUE(canMove());
}

TEST_F(WeaponTiggerBulletTest, TheBlueOneParalysesEvenByTheWeapon) {
    duel.ring.steps(1);
    duel.give(8, 2).object().setName("bat");
    EXPECT_EQ(touch(blue, "bat"), 0);
    EXPECT_FALSE(canMove());
    duel.ring.steps(30);
    EXPECT_TRUE(canMove());
}

}  // namespace
