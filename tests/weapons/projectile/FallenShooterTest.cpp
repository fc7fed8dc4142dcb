#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

// In a team battle the round goes on without him.
TEST(FallenShooterTest, NothingOfHisStaysInTheScene) {
    for (const int id : {12, 26, 31, 32, 33, 40, 42, 46, 54, 56, 57, 62, 65, 69, 75, 76, 78, 79}) {
        WeaponDuel duel(id);
        Game::NewWeaponBase& weapon = *duel.weapons[1];
        weapon.alwaysDraw(0);
        duel.stepsUntil([&] { return !weapon.isCooling(); });
        duel.useSkill();
        duel.ring.steps(15);
        duel.ring.fighter().deadAnimation();
        duel.ring.steps(450);
        for (const Object* thing : the<World>().roots()) {
            const bool isHis = thing->get<Game::INewWeaponBullet>() ||
                               std::ranges::count(weapon.partsElsewhere(), thing) > 0;
            EXPECT_FALSE(isHis && thing->isShown() && thing->name() != "keeper")
                << id << " " << thing->name();
        }
    }
}

}  // namespace
