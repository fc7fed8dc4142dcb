#include "match/weapons/WeaponDuel.h"

#include "weapons/classic/TorchFlame.h"
#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(ClassicWeaponTest, WhoFallsLeavesNoHookAndNoWeatherBehind) {
    const struct {
        int weapon, kind;
        const char* thing;
    } cases[] = {{3, 0, "hook"}, {36, 0, "strip"}, {41, 0, "lightning"}, {41, 2, "wind"}};
    for (const auto& one : cases) {
        WeaponDuel duel(one.weapon);
        duel.weapons[1]->alwaysDraw(one.kind);
        duel.untilReady();
        duel.useSkill({0, 0.25f});
        const Object& thing = *duel.find(one.thing);
        EXPECT_TRUE(thing.isShown()) << one.thing;
        duel.ring.fighter().object().hide();
        duel.ring.steps(2);
        EXPECT_FALSE(thing.isShown()) << one.thing;
    }
}

TEST(ClassicWeaponTest, TheFirstShotAfterAPauseLeavesWhereHeAims) {
    for (const int gun : {7, 21}) {
        WeaponDuel duel(gun, 1);
        const auto shots = [] { return WeaponDuel::sentOut<Game::StraightBullet>(); };
        duel.ring.steps(200);
        const Vec2 aim{-0.2f, 0.15f};
        duel.push(aim);
        ASSERT_EQ(shots().size(), 1) << gun;
        const Body& shot = *shots()[0]->object().get<Body>();
        duel.ring.steps(2);
        EXPECT_GT(dot(shot.velocity().normalized(), aim.normalized()), 0.99f) << gun;
    }
}

TEST(ClassicWeaponTest, WhoFallsLeavesNoSparksBehind) {
    WeaponDuel duel(44);
    const auto burns = [] { return !WeaponDuel::sentOut<TorchFlame>().empty(); };
    duel.ring.stick().pushed = {0.1f, -0.2f};
    ASSERT_LT(duel.stepsUntil(burns, 300), 300);
    duel.ring.fighter().object().hide();
    duel.ring.steps(2);
    EXPECT_FALSE(burns());
}

}  // namespace
