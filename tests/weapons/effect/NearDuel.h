#pragma once
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

// A duel in which the enemy stands where the test wants him. The weapon is ready.
struct NearDuel : testing::Test {
    explicit NearDuel(int id) : duel(id) { duel.untilReady(); }
    void enemyAt(float toTheRight) {
        const float way = duel.ring.fighter().tranBodyUpper->position().x + toTheRight;
        foe.corpsDeAutreStick->teleportGroup({way - foe.tranBodyUpper->position().x, 0});
        duel.ring.steps(1);
        foe.barre->Hp = 1;
    }
    void use(Vec2 aim = {0.25f, 0}) {
        duel.push(aim);
        duel.letGo();
    }
    float lost() const { return 1 - foe.barre->Hp; }
    Object& part(const char* path) const { return *duel.find(path); }

    WeaponDuel duel;
    PlayerRoot& foe = duel.ring.fighter(1);
};
