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

TEST(PiercingBulletTest, HitsEachInItsWay) {
    const struct {
        const char* path;
        bool hitsBoth;
    } bullets[] = {{"MagicCard/YellowCard", true},
                   {"Batarang/Car", true},
                   {"DragonBlade/DragonBullet", true},
                   {"ZanGeTsu/BulletZanGeTsuWave", false}};  // the chord rests for everybody
    for (const auto& [path, hitsBoth] : bullets) {
        SCOPED_TRACE(path);
        WeaponDuel duel(0, 3);
        const PlayerRoot &first = duel.ring.fighter(1), &second = duel.ring.fighter(2);
        const Vec2 chest = first.tranBodyUpper->position2();
        second.corpsDeAutreStick->teleportGroup({chest.x - second.tranBodyUpper->position().x, 0});
        auto& bullet = *instantiate(resources().prefab(std::string("Prefabs/Duel/Weapons/") + path))
                            ->get<Game::StraightBullet>();
        bullet.OnInit(9);
        bullet.OnFire(chest - Vec2(2, 0), {1, 0});
        duel.stepsUntil([&] { return bullet.object().position().x > chest.x - 0.3f; }, 100);
        EXPECT_LT(first.barre->Hp, 1);
        EXPECT_EQ(second.barre->Hp < 1, hitsBoth);
    }
}

}  // namespace
