#include "engine/assets/Resources.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/parts/PiercingBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(DragonLanceTest, ABubbleTakesHimAlongAlsoWhenItsMiddleHasPassedHim) {
    for (const float way : {1.0f, -1.0f}) {
        WeaponDuel duel;
        duel.ring.steps(50);
        auto& bubble = *instantiate(resources().prefab("Prefabs/Duel/Weapons/DragonLance/DragonLanceBullet"))
                            ->get<Game::PiercingBullet>();
        bubble.OnInit(9);
        const float before = duel.place(1);
        bubble.OnFire(duel.ring.fighter(1).tranBodyUpper->position2() + Vec2(way / 2, 0), {way, 0});
        duel.ring.steps(25);
        EXPECT_GT((duel.place(1) - before) * way, 0.1f) << way;
    }
}

}  // namespace
