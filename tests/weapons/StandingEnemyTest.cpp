// A beginner, who pushes his stick towards one who only stands there and lets go, over and over.
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

#include <utility>

namespace {

struct Lost {
    float own = 0, enemys = 0;  // full health bars
};

struct Habit {
    int weapon, pushes, rests;  // the latter two in steps
};

Lost fight(const Habit& habit, int enemysWeapon, float away) {
    WeaponDuel duel(habit.weapon);
    duel.give(enemysWeapon, 2);
    duel.bringFoe(away);
    duel.untilReady();
    Lost lost;
    for (int step = 0; step < 1000; ++step) {
        const float way = duel.place(1) < duel.place(0) ? -0.25f : 0.25f;
        duel.push({step % (habit.pushes + habit.rests) < habit.pushes ? way : 0, 0});
        lost.own += 1 - std::exchange(duel.ring.fighter(0).barre->Hp, 1.0f);
        lost.enemys += 1 - std::exchange(duel.ring.fighter(1).barre->Hp, 1.0f);
    }
    return lost;
}

TEST(StandingEnemyTest, LosesMoreThanWhoUsesAnUmbrellaOrAPlunger) {
    constexpr Habit habits[] = {{.weapon = 38, .pushes = 80, .rests = 920},
                                {.weapon = 73, .pushes = 6, .rests = 6}};
    for (const Habit& habit : habits) {
        Lost sum;
        for (const int enemysWeapon : {4, 8, 10, 11, 18, 20, 42, 54})
            for (const float away : {5.5f, 6.5f, 7.5f, -5.5f, -6.5f, -7.5f}) {
                const Lost lost = fight(habit, enemysWeapon, away);
                sum.own += lost.own, sum.enemys += lost.enemys;
            }
        // In 1000 fights the umbrella's bearer lost 55 % of that.
        EXPECT_LT(sum.own, sum.enemys * 0.75f) << habit.weapon;
    }
}

// What stays with somebody would strike him over and over.
TEST(StandingEnemyTest, KeepsAThirdOfHisBarAfterOneUse) {
    for (const int weapon : {14, 56, 76})
        for (const float away : {2.0f, 5.0f}) {
            WeaponDuel duel(weapon);
            duel.ring.steps(252);
            duel.bringFoe(away);
            const auto towards = [&] { return Vec2(duel.place(1) < duel.place(0) ? -0.25f : 0.25f, 0); };
            duel.useSkill(towards());
            float lost = 0;
            for (int step = 0; step < 250; ++step) {
                duel.push(towards());
                lost += 1 - std::exchange(duel.ring.fighter(1).barre->Hp, 1.0f);
            }
            EXPECT_LT(lost, 0.7f) << weapon << " from " << away << " units";
        }
}

TEST(StandingEnemyTest, LosesLittleToAWeaponThatOnlyRestsAgainstHim) {
    constexpr int bat = 8;
    for (const float away : {0.2f, 0.6f, 1.0f}) {
        WeaponDuel duel(bat);
        duel.give(bat, 2);
        duel.ring.steps(30);
        duel.bringFoe(away);
        duel.ring.steps(500);
        EXPECT_GT(duel.health(0), 0.5f) << away << " units";
    }
}

}  // namespace
