#include "match/weapons/takeButtons.h"

#include "match/fighter/CollisionWeapon.h"
#include "weapons/parts/ThrownBullet.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

std::vector<Game::ThrownBullet*> sparks() {
    return WeaponDuel::sentOut<Game::ThrownBullet>();
}

TEST(TorchTest, LosesFiveSparksAtMostAndCallsThemHome) {
    WeaponDuel duel(44);
    size_t most = 0;
    for (int step = 0; step < 1800; ++step) {
        duel.push({0.05f, step / 20 % 2 ? -0.25f : 0.25f});  // beats the floor with it
        most = std::max(most, sparks().size());
    }
    EXPECT_EQ(most, 5u);
    ASSERT_FALSE(sparks().empty());
    const float damage = sparks().front()->object().get<CollisionWeapon>()->DAMAGE;
    duel.letGo();
    EXPECT_EQ(sparks().front()->object().get<CollisionWeapon>()->DAMAGE, 2 * damage);
    Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    hips.teleportGroup({0, 6});  // there he bumps into nothing and loses no other
    hips.setConstraints(Freeze::all);
    duel.ring.steps(52);
    EXPECT_TRUE(sparks().empty());
}

TEST(TorchTest, TheButtonCallsNothingWhenThereIsNoSpark) {
    WeaponDuel duel(44);
    duel.untilReady();
    for (Game::ThrownBullet* spark : sparks()) spark->HideGameObj();
    duel.weapons[1]->TakeSkill();
    EXPECT_FALSE(duel.weapons[1]->isUsingSkill());
}

TEST(TorchTest, TheButtonIsLitWhileThereIsASparkToCall) {
    WeaponDuel duel(44);
    const SkillButton& button = takeButtons(duel);
    duel.untilReady();
    for (int i = 0; i < 2; ++i) {
        for (Game::ThrownBullet* spark : sparks()) spark->HideGameObj();
        duel.ring.steps(2);
        EXPECT_FALSE(button.IsActiveState());
        for (int step = 0; step < 500 && sparks().empty(); ++step)
            duel.push({0.05f, step / 20 % 2 ? -0.25f : 0.25f});
        duel.ring.steps(1);
        EXPECT_TRUE(button.IsActiveState());
        duel.give(44);
    }
}

TEST(TorchTest, ASparkWhoseWayHomeIsCutShortHurtsAsUsualAgain) {
    WeaponDuel duel(44);
    for (int step = 0; step < 500 && sparks().empty(); ++step) duel.push({0.05f, -0.25f});
    const float& damage = sparks().at(0)->object().get<CollisionWeapon>()->DAMAGE;
    const float usual = damage;
    duel.useSkill();
    ASSERT_EQ(damage, 2 * usual);
    duel.give(44);
    EXPECT_EQ(damage, usual);
}

}  // namespace
