#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/PiercingBullet.h"

#include <gtest/gtest.h>

namespace {

struct BatarangTest : testing::Test {
    BatarangTest() {
        duel.ring.fighter(1).object().hide();
        duel.ring.steps(151);
        duel.useSkill();
    }
    static size_t cars() { return WeaponDuel::sentOut<Game::PiercingBullet>().size(); }
    WeaponDuel duel{69};
    const Object& cross = *duel.find("cross");
};

TEST_F(BatarangTest, AfterFiveSecondsOfKeysTheCarComesFromBehind) {
    duel.ring.steps(248);
    EXPECT_TRUE(cross.isShown());
    EXPECT_NEAR(distance(cross.position2(), duel.weapon().position2()), 10, 0.5f);
    EXPECT_EQ(cars(), 0u);
    duel.ring.steps(3);
    ASSERT_EQ(cars(), 1u);
    EXPECT_FALSE(cross.isShown());
    const Object& car = WeaponDuel::sentOut<Game::PiercingBullet>().front()->object();
    EXPECT_LT(car.position().x, duel.weapon().position().x - 5);
    duel.ring.steps(40);
    EXPECT_GT(car.position().x, duel.weapon().position().x + 10);
    duel.ring.steps(15);
    EXPECT_EQ(cars(), 0u);
}

TEST_F(BatarangTest, TheKeysOfSomebodyWhoStandsDoNotEndInTheFloor) {
    duel.ring.steps(150);
    const auto isOnItsWay = [&](const Game::StraightBullet* key) {
        const float away = key->object().position().x - duel.place(0);
        return away > 2 && away < 14;
    };
    EXPECT_EQ(std::ranges::count_if(WeaponDuel::sentOut<Game::StraightBullet>(), isOnItsWay), 3)
        << "4 units apart";
}

TEST_F(BatarangTest, ANewRoundStopsTheCar) {
    duel.ring.steps(255);
    duel.give(69);
    EXPECT_EQ(cars(), 0u);
    EXPECT_FALSE(cross.isShown());
    duel.ring.steps(151);
    EXPECT_TRUE(duel.shows("ready"));
}

TEST_F(BatarangTest, TheCarArrivesTenBeyondTheCrossThoughHeAimsElsewhereInTheLastMoment) {
    duel.stepsUntil([&] { return duel.shows("ready"); });
    duel.useSkill();
    const int throwing = duel.stepsUntil([] { return cars() > 0; });
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 50 + 100, 3);
    duel.useSkill();
    duel.ring.steps(throwing - 1);
    duel.push({0, 0.25f});
    const Vec2 end = cross.position2() + Vec2(0, 10);
    const Object& car = *duel.find("car");
    duel.stepsUntil([] { return cars() == 0; });
    EXPECT_GT(cross.position().x, duel.weapon().position().x + 5);
    EXPECT_LT(distance(car.position2(), end), 1);
}

}  // namespace
