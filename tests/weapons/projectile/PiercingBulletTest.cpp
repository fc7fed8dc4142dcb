#include "weapons/parts/PiercingBullet.h"

#include "match/weapons/WeaponDuel.h"

#include "engine/assets/Resources.h"

#include <gtest/gtest.h>

namespace {

TEST(PiercingBulletTest, GoesThroughAFighterAndHurtsHimOnceAtATime) {
    WeaponDuel duel;
    PlayerRoot& foe = duel.ring.fighter(1);
    Object& duckling = *instantiate(resources().prefab("Prefabs/Duel/Weapons/DragonBlade/DragonBullet"));
    auto& bullet = *duckling.get<Game::PiercingBullet>();
    bullet.OnInit(9);
    const Vec2 chest = foe.tranBodyUpper->position2();
    bullet.OnFire(chest - Vec2(2, 0), {1, 0});
    duel.ring.steps(45);
    EXPECT_LT(foe.barre->Hp, 1);
    EXPECT_GE(foe.barre->Hp, 1 - 0.06f * 2) << "not by each of his limbs";
    duel.ring.steps(40);
    EXPECT_GT(duckling.position().x, chest.x + 0.5f);
    EXPECT_GT(velocityOf(foe).length() + foe.tranBodyUpper->position().x - chest.x, 0.1f) << "he was pushed";
    duel.ring.steps(70);
    EXPECT_FALSE(duckling.isShown());
}

}  // namespace
