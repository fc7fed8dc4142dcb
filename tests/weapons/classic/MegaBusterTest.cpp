#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(MegaBusterTest, TheLongerHeWaitsTheWetterTheyGet) {
    float last = 0;
    for (const char* stage : {"pistol/filling", "pistol/half", "pistol/full"}) {
        WeaponDuel duel(43);
        duel.bringFoe(5);
        duel.untilReady();
        duel.useSkill();  // empties it
        duel.ring.steps(31);
        duel.stepsUntil([&] { return duel.shows(stage); });
        const float before = duel.health(1);
        duel.push();
        duel.letGo();
        EXPECT_FALSE(duel.shows(stage));
        duel.ring.steps(30);
        const float wet = before - duel.health(1);
        EXPECT_GT(wet, last) << stage;
        last = wet;
    }
}

TEST(MegaBusterTest, AWeaponDoesNotStopTheWaveButAWallDoes) {
    for (const bool isWeapon : {true, false}) {
        WeaponDuel duel(43, 1);
        Object& thing = duel.ring.addBox(isWeapon ? "arme" : "mur", {duel.place(0) + 7, 3}, {1, 6});
        duel.stepsUntil([&] { return duel.shows("pistol/full"); });
        duel.useSkill({0.25f, 0.03f});
        const Object& wave = WeaponDuel::sentOut<Game::StraightBullet>().at(0)->object();
        duel.ring.steps(35);
        EXPECT_EQ(wave.isShown(), isWeapon);
        thing.destroy();
        duel.ring.steps(3);
        if (isWeapon) {
            EXPECT_NEAR(wave.get<Body>()->velocity().length(), 15, 0.1f);
        }
    }
}

TEST(MegaBusterTest, TheButtonShootsEvenBeforeHeHasEverAimed) {
    WeaponDuel duel(43);
    duel.untilReady();
    duel.weapons[1]->TakeSkill();
    const auto shots = WeaponDuel::sentOut<Game::StraightBullet>();
    ASSERT_EQ(shots.size(), 1u);
    const Vec2 start = shots.front()->object().position2();
    duel.ring.steps(1);
    EXPECT_GT(distance(shots.front()->object().position2(), start), 0.05f);
}

}  // namespace
