#include "weapons/parts/Ground.h"

#include "common/AllMaps.h"
#include "common/fights/ComputerDuel.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

TEST(GroundTest, WithoutWallsASkillDoesNotCarryItsBearerIntoTheDepths) {
    constexpr int yoyo = 22, toothbrushes = 68;
    for (const int weapon : {2, 5, 15, yoyo, 34, 38, 57, toothbrushes, 72, 80})
        for (const float way : {-1.0f, 1.0f}) {
            WeaponDuel duel(weapon);
            for (Object* thing : the<World>().roots())
                if (thing->hasTag("mur")) thing->destroy();
            const auto untilReady = [&] { duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); }); };
            untilReady();
            duel.bringFoe(-10 * way);
            if (weapon == yoyo) {  // it was to be thrown first; next it rolls
                duel.weapons[1]->alwaysDraw(0);
                duel.useSkill();
                untilReady();
            }
            if (weapon == toothbrushes) duel.useSkill();  // he takes his stance, and dashes next
            Body& hips = *duel.ring.fighter().corpsDeAutreStick;
            hips.teleportGroup({way * 33 - hips.position().x, 0});
            duel.useSkill({way * 0.25f, 0});
            float farthest = 0;
            for (int i = 0; i < 450; ++i) {
                duel.ring.steps(1);
                farthest = std::max(farthest, way * hips.position().x);
            }
            EXPECT_GT(hips.position().y, 0) << weapon;
            EXPECT_GT(farthest, 36) << weapon << " goes as far as it can";
        }
}

TEST(GroundTest, WhoSwingsOverTheRimInTheAirIsDrawnBack) {
    constexpr int wool = 57, rim = 42;
    for (const float way : {-1.0f, 1.0f}) {
        WeaponDuel duel(wool);
        for (Object* thing : the<World>().roots())
            if (thing->hasTag("mur")) thing->destroy();
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        duel.bringFoe(-20 * way);
        Body& hips = *duel.ring.fighter().corpsDeAutreStick;
        hips.teleportGroup({way * (rim - 6) - hips.position().x, 0});
        duel.useSkill({way * 0.18f, 0.18f});
        duel.ring.steps(30);
        ASSERT_TRUE(duel.weapons[1]->isUsingSkill());
        hips.teleportGroup({way * (rim + 0.5f) - hips.position().x, 0});
        duel.ring.steps(400);
        EXPECT_GT(hips.position().y, 0);
    }
}

TEST(GroundTest, OnEachMapASkillMayCarryItsBearerToHisEnemyAndNotOverTheRim) {
    constexpr float speed = 30, lowHips = 1.2f;  // he leans
    for (const int map : allMaps()) {
        SCOPED_TRACE(map);
        const ComputerDuel duel({.map = map}, ComputerDuel::Until::setUp);
        const PlayerRoot& fighter = duel.fighter(0);
        Body& hips = *fighter.corpsDeAutreStick;
        const Vec2 start = hips.position(), enemy = duel.fighter(1).corpsDeAutreStick->position();
        const Vec2 towards(enemy.x < start.x ? -speed : speed, 0);
        EXPECT_EQ(Game::insideArena(fighter, towards).x, towards.x);
        if (map != 20 && map != 30) continue;
        const float rim = map == 20 ? 14 : 11;
        const Vec2 middle = (start + enemy) / 2, soles = start - fighter.standing();
        for (const float side : {-1.0f, 1.0f}) {
            hips.teleportGroup(Vec2(middle.x + side * (rim - 2), soles.y + lowHips) - hips.position());
            EXPECT_LE(side * Game::insideArena(fighter, {side * speed, 0}).x, 0);
        }
    }
}

TEST(GroundTest, NoSkillCarriesItsBearerOutAtTheTop) {
    for (const int weapon : {5, 15, 38, 57, 68, 80})
        for (const Vec2 aim : {Vec2(0, 0.25f), Vec2(0.2f, 0.2f)}) {
            WeaponDuel duel(weapon);
            duel.bringFoe(-10);
            const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
            duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
            float top = 0;
            // The umbrella opens, closes with a rush, and opens anew.
            for (const int steps : {200, 200, 300}) {
                duel.useSkill(aim);
                for (int i = 0; i < steps; ++i) {
                    duel.ring.steps(1);
                    top = std::max(top, hips.position().y);
                }
            }
            EXPECT_GT(top, 8) << weapon;
            EXPECT_LT(top, 18) << weapon << " stays in the picture";
        }
}

TEST(GroundTest, APuddleLiesOnTheGroundWithItsWholeWidth) {
    WeaponDuel duel;
    duel.ring.addBox("sol", {20, 4.75f}, {6, 0.5f});
    duel.ring.steps(1);
    constexpr float drop = 0.14f;
    const struct {
        const char* about;
        Vec2 touched, lies;
    } cases[] = {{"in the middle", {20, 5 + drop}, {20, 5}},
                 {"at its right end", {22.8f, 5 + drop}, {22.2f, 5}},
                 {"at its left end", {17.1f, 5 + drop}, {17.8f, 5}},
                 {"from below", {20, 4.5f - drop}, {20, 0}},
                 {"from the side", {23 + drop, 4.75f}, {23.8f, 0}}};
    for (const auto& one : cases)
        EXPECT_LT(distance(Game::roomToLie(one.touched, 1.6f), one.lies), 0.1f) << one.about;
}
