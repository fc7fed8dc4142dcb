#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(ChristmasTreeTest, EachSignIsAnotherTrick) {
    WeaponDuel duel(54);
    duel.ring.fighter(1).object().hide();
    const Object &flower = *duel.find("yellow"), &fruit = *duel.find("ChristmasBullet");
    std::array<int, 3> tricks{};
    for (int round = 0; round < 20; ++round) {
        duel.stepsUntil([&] { return duel.shows("thorns") || duel.shows("flower") || duel.shows("fruit"); });
        const size_t kind = duel.shows("thorns") ? 0 : duel.shows("flower") ? 1 : 2;
        ++tricks[kind];
        duel.useSkill();
        EXPECT_EQ(duel.weapon().localScale().x > 1.2f, kind == 0);
        EXPECT_EQ(flower.isShown(), kind == 1);
        EXPECT_EQ(fruit.isShown(), kind == 2);
        const char* sign = std::array{"thorns", "flower", "fruit"}[kind];
        EXPECT_TRUE(duel.shows(sign)) << "through the skill";
        EXPECT_NEAR(duel.stepsUntil([&] { return !duel.shows(sign); }), kind == 0 ? 150 : 25, 2);
        duel.ring.steps(150);
    }
    for (const int count : tricks) EXPECT_GT(count, 0);
}

TEST(ChristmasTreeTest, TheFlowerFliesThroughHimAndHeDropsHisWeapon) {
    WeaponDuel duel;
    duel.give(54).alwaysDraw(1);
    duel.give(8, 2);
    duel.untilReady();
    duel.bringFoe(6);
    duel.useSkill();
    duel.ring.steps(45);
    EXPECT_FALSE(duel.weapon(2).isShown());
    EXPECT_GT(duel.find("yellow")->position().x, duel.place(1) + 2);
    EXPECT_EQ(duel.health(1), 1);
    duel.ring.steps(100);
    EXPECT_TRUE(duel.weapon(2).isShown());
}

TEST(ChristmasTreeTest, ANewRoundKeepsTheTrickAndItsSign) {
    WeaponDuel duel(54);
    const auto signs = [&] {
        return std::array{duel.shows("thorns"), duel.shows("flower"), duel.shows("fruit")};
    };
    duel.untilReady();
    const std::array first = signs();
    EXPECT_EQ(std::ranges::count(first, true), 1);
    for (int round = 0; round < 8; ++round) {
        duel.give(54);
        EXPECT_EQ(signs(), first);
        duel.untilReady();
        EXPECT_EQ(signs(), first);
    }
}

}  // namespace
