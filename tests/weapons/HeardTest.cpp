// What is seen of a weapon is heard, too.
#include "engine/sound/Sounds.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using Names = std::set<std::string>;

// All that is heard while the skill is used once.
Names heardOf(int weapon, int kind, int steps) {
    WeaponDuel duel(weapon);
    duel.weapons[1]->alwaysDraw(kind);
    duel.untilReady();
    duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
    Names heard;
    the<Sounds>().asked = [&](const Sounds::Played& sound, bool isHeard) {
        if (isHeard) heard.insert(sound.sound->name());
    };
    duel.useSkill();
    duel.ring.steps(steps);
    the<Sounds>().asked = nullptr;
    return heard;
}

TEST(HeardTest, NoSkillBeginsInSilence) {
    for (const int weapon : allWeapons()) {
        Names heard = heardOf(weapon, 0, 30);
        for (const char* ofHimself : {"land", "jump", "hit_soft"}) heard.erase(ofHimself);
        EXPECT_FALSE(heard.empty()) << weapon;
    }
}

TEST(HeardTest, WhatFliesOffComesBackOrOpensIsHeard) {
    const struct {
        int weapon, kind, steps;
        Names sounds;
    } cases[] = {{4, 0, 200, {"magic", "throw"}},
                 {14, 0, 250, {"swing_heavy", "page"}},
                 {22, 1, 250, {"throw", "bounce", "catch"}},
                 {49, 0, 300, {"throw", "pop", "spring", "wind_up", "grumble"}},
                 {61, 0, 250, {"spring", "catch"}},
                 {69, 0, 50, {"click", "throw"}}};
    for (const auto& c : cases)
        EXPECT_THAT(heardOf(c.weapon, c.kind, c.steps), testing::IsSupersetOf(c.sounds)) << c.weapon;
}

}  // namespace
