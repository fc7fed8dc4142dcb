#include "match/weapons/WeaponDuel.h"

#include "match/effects/PushAway.h"
#include "weapons/classic/ClimateBubble.h"

#include <gtest/gtest.h>

namespace {

TEST(ClimateStickTest, EveryWeatherReachesWhoStandsBeforeHim) {
    const struct {
        const char* sign;
        float pushes;  // units, at least; lightning hurts
    } weathers[] = {{"vane/cloud", 0}, {"vane/bubble", 1}, {"vane/curl", 3}};
    for (const float side : {1.0f, -1.0f})
        for (int kind = 0; const auto& [sign, pushes] : weathers) {
            WeaponDuel duel(41);
            duel.weapons[1]->alwaysDraw(kind++);
            duel.untilReady();
            EXPECT_TRUE(duel.shows(sign)) << sign;
            duel.bringFoe(2.8f * side);
            duel.push({0.25f * side, 0});
            const float place = duel.place(1), health = duel.health(1);
            duel.letGo();
            duel.ring.steps(95);
            if (pushes > 0) EXPECT_GT((duel.place(1) - place) * side, pushes) << sign << side;
            else EXPECT_LT(duel.health(1), health) << side;
        }
}

TEST(ClimateStickTest, TheBoltsStrikeOneAfterTheOtherFromOneSecondOn) {
    WeaponDuel duel(41);
    duel.weapons[1]->alwaysDraw(0);
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    int steps = 0;
    for (int i = 0; i < 5; ++i) {
        const Object& strike = *duel.find(fmt::format("lightning/bolt {}/strike", i + 1));
        steps += duel.stepsUntil([&] { return strike.isShown(); }, 100);
        EXPECT_NEAR(steps, 50 + 10 * i, 1);
        EXPECT_NEAR(strike.position().x, duel.place(0), 1.5f) << "along the staff";
    }
}

TEST(ClimateStickTest, WeatherThatANewRoundCutsShortStillTakesItsTime) {
    for (const int resets : {1, 2}) {  // over the network the host resets twice
        WeaponDuel duel(41);
        Game::NewWeaponBase& staff = *duel.weapons[1];
        duel.untilReady();
        duel.useSkill({0, 0.25f});
        for (int i = 0; i < resets; ++i) staff.ResetWeapon();
        EXPECT_NEAR(duel.stepsUntil([&] { return !staff.isCooling(); }, 1000), 350, 5);
    }
}

TEST(ClimateStickTest, WhateverEntersTheBubblesMakesThemRestForFiveSteps) {
    WeaponDuel duel(41);
    ClimateBubble& bubbles = *duel.weapon().find("bubbles")->get<ClimateBubble>();
    Collider& head = *duel.ring.fighter(1).tranHead->get<Collider>();
    bubbles.step();
    bubbles.triggerEnter(*duel.ring.addBox("mur", {0, 20}, {1, 1}).get<Collider>());
    for (int step = 0; step < 5; ++step) bubbles.step();
    bubbles.triggerEnter(head);
    EXPECT_EQ(duel.health(1), 1);
    bubbles.step();
    bubbles.triggerEnter(head);
    EXPECT_LT(duel.health(1), 1);
}

}  // namespace
