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

Lost fight(const Habit& habit, int enemysWeapon, float side) {
    WeaponDuel duel(habit.weapon);
    duel.give(enemysWeapon, 2);
    duel.bringFoe(7 * side);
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

TEST(StandingEnemyTest, LosesFarMoreThanWhoUsesAnUmbrellaOrAPlunger) {
    constexpr Habit habits[] = {{.weapon = 38, .pushes = 80, .rests = 920},
                                {.weapon = 73, .pushes = 6, .rests = 6}};
    for (const Habit& habit : habits) {
        Lost sum;
        for (const int enemysWeapon : {4, 8, 10, 11, 18, 20, 42, 54})
            for (const float side : {1.0f, -1.0f}) {
                const Lost lost = fight(habit, enemysWeapon, side);
                sum.own += lost.own, sum.enemys += lost.enemys;
            }
        EXPECT_LT(sum.own, sum.enemys / 2) << habit.weapon;
    }
}

}  // namespace
