#include "match/weapons/WeaponDuel.h"

#include "engine/sound/Sounds.h"
#include "weapons/parts/StraightBullet.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

long shots() {
    return std::ranges::count_if(the<Sounds>().played(),
                                 [](const Sounds::Played& one) { return one.sound->name() == "click"; });
}

TEST(GatlingTest, GrindsTenCornsInTwoSecondsAndCoolsForFour) {
    WeaponDuel duel(35);
    const Color& wood = duel.weapon().get<Sprite>()->color;
    duel.untilReady();
    duel.useSkill();
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("smoke"); }), 100, 1);
    EXPECT_EQ(shots(), 10);
    EXPECT_LT(wood.g, 0.5f);
    EXPECT_NEAR(duel.stepsUntil([&] { return !duel.shows("smoke"); }), 200, 1);
    EXPECT_GT(wood.g, 0.97f);
    EXPECT_FALSE(duel.weapons[1]->isCooling());
}

TEST(GatlingTest, CornsScatterAroundItsMouthFlyAlongItAndDarken) {
    WeaponDuel duel(35);
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    float widest = 0;
    for (long corn = 1; corn <= 10; ++corn) {
        duel.stepsUntil([&] { return shots() == corn; });
        const Game::StraightBullet& last = *WeaponDuel::sentOut<Game::StraightBullet>().back();
        const Object& mouth = *duel.weapon().find("mouth");
        widest = std::max(widest, std::abs(last.object().position().x - mouth.position().x));
        EXPECT_GT(dot(last.direction(), mouth.right()), 0.99f);
        const Color& colour = last.object().find("corn")->get<Sprite>()->color;
        EXPECT_GT(colour.g, 0.9f);
        duel.ring.steps(8);
        EXPECT_LT(colour.g, 0.7f);
    }
    EXPECT_GT(widest, 0.3f);
    EXPECT_LT(widest, 1.2f);
}

// A clash pushes the arm behind a weapon. Without one, such a push would send them through the whole room.
TEST(GatlingTest, PeppercornsBounceOffAWeapon) {
    WeaponDuel duel(35);
    duel.give(8, 2);
    duel.untilReady();
    duel.bringFoe(5);
    duel.useSkill();
    float quickest = 0;
    for (int step = 0; step < 100; ++step) {
        duel.ring.steps(1);
        for (const auto* corn : WeaponDuel::sentOut<Game::StraightBullet>())
            quickest = std::max(quickest, corn->object().get<Body>()->velocity().length());
    }
    EXPECT_LT(quickest, 40);
}

}  // namespace
