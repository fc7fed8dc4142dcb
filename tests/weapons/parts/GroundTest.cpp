#include "weapons/parts/Ground.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

TEST(GroundTest, WithoutWallsASkillDoesNotCarryItsBearerIntoTheDepths) {
    for (const int weapon : {15, 72})
        for (const float way : {-1.0f, 1.0f}) {
            WeaponDuel duel(weapon);
            for (Object* thing : the<World>().roots())
                if (thing->hasTag("mur")) thing->destroy();
            duel.untilReady();
            duel.bringFoe(-10 * way);
            Body& hips = *duel.ring.fighter().corpsDeAutreStick;
            hips.teleportGroup({way * 33 - hips.position().x, 0});
            duel.useSkill({way * 0.25f, 0});
            duel.ring.steps(450);
            EXPECT_GT(hips.position().y, 0) << weapon;
            EXPECT_GT(way * hips.position().x, 36) << weapon << " goes as far as it can";
        }
}
