#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/ThrownBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(ChristmasTreeTest, EachSignIsAnotherTrick) {
    WeaponDuel duel(54);
    PlayerRoot& foe = duel.ring.fighter(1);
    duel.give(8, 2);
    const Object &flower = *duel.ring.fighter().object().find("yellow"),
                 &fruit = *duel.ring.fighter().object().find("red");
    std::array<int, 3> tricks{};
    for (int round = 0; round < 20; ++round) {
        duel.stepsUntil([&] { return duel.shows("thorns") || duel.shows("flower") || duel.shows("fruit"); });
        const size_t kind = duel.shows("thorns") ? 0 : duel.shows("flower") ? 1 : 2;
        ++tricks[kind];
        duel.useSkill();
        EXPECT_EQ(duel.weapon().localScale().x > 1.2f, kind == 0);
        EXPECT_EQ(flower.isShown(), kind == 1);
        EXPECT_EQ(fruit.isShown(), kind == 2);
        if (kind == 1) {
            flower.get<Game::ThrownBullet>()->touched(*foe.tranHead);
            EXPECT_FALSE(duel.weapon(2).isShown()) << "he drops what he holds";
            duel.ring.steps(250);
            EXPECT_TRUE(duel.weapon(2).isShown());
        }
    }
    for (const int count : tricks) EXPECT_GT(count, 0);
}

}  // namespace
