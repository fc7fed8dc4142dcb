#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(MagicCardTest, DealsOneAndThreeInTurnsWhileHeAims) {
    WeaponDuel duel(33);
    duel.ring.fighter(1).object().hide();
    const auto cards = [] { return WeaponDuel::sentOut<Game::StraightBullet>().size(); };
    duel.push({0, 0.25f});
    EXPECT_EQ(cards(), 1u);
    duel.ring.steps(26);
    EXPECT_EQ(cards(), 4u);
    duel.ring.steps(26);
    EXPECT_EQ(cards(), 4u) << "the blue one is the same again";
    EXPECT_LT(distance(duel.find("blue")->position2(), duel.weapon().position2()), 3);
    duel.letGo();
    EXPECT_FALSE(duel.find("trump")->isShown()) << "too early";
    duel.ring.steps(40);
    duel.ring.steps(100);
    EXPECT_EQ(cards(), 0u);
    duel.useSkill({0, 0.25f});
    EXPECT_EQ(cards(), 1u) << "the trump; the next three are not due yet";
}

TEST(MagicCardTest, WithButtonsOnlyTheFirstPushAfterAPressDeals) {
    WeaponDuel duel(33);
    duel.ring.fighter().playerDirection->setButtons(true);
    duel.weapons[1]->SetControllerType();
    const auto dealsAtAPush = [&] {
        duel.push({0, 0.25f});
        duel.ring.steps(30);
        const bool has = !WeaponDuel::sentOut<Game::StraightBullet>().empty();
        duel.letGo();
        duel.ring.steps(110);
        return has;
    };
    EXPECT_TRUE(dealsAtAPush());
    EXPECT_FALSE(dealsAtAPush());
    duel.weapons[1]->TakeSkill();
    duel.ring.steps(110);
    EXPECT_TRUE(dealsAtAPush());
}

}  // namespace
