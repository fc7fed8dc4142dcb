#include "common/fights/UseWatch.h"

#include "match/arena/MapReset.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/parts/AreaHit.h"

#include <gtest/gtest.h>

namespace {

TEST(UseWatchTest, TellsWhatASkillBringsFromTheWeaponInHisHandAndTheMap) {
    constexpr int swatter = 10, bullets = 9;  // the second is a layer
    constexpr float damage = 0.1f;
    WeaponDuel duel(swatter);
    const PlayerRoot &bearer = duel.ring.fighter(), &foe = duel.ring.fighter(1);
    UseWatch watch(bearer, foe);
    const auto steps = [&](int count) {
        for (; count > 0; --count) {
            duel.ring.steps(1);
            watch.step();
        }
    };
    Object& map = Object::make("map");
    map.add<MapReset>();
    // What such a hit adds to the last use.
    const auto hitFrom = [&](Object* parent) {
        const float before = watch.uses().back(), health = foe.barre->Hp;
        Object& steam = Object::make("steam", parent);
        steam.setPosition(foe.tranBodyUpper->position2());
        steam.setLayer(bullets);
        steam.add<CircleCollider>().setTrigger(true);
        steam.add<Game::AreaHit>().SetDamage(damage);
        steps(2);
        steam.destroy();
        EXPECT_FLOAT_EQ(health - foe.barre->Hp, damage);
        return watch.uses().back() - before;
    };
    duel.untilReady();
    watch.step();
    duel.useSkill();
    watch.step();
    ASSERT_EQ(watch.uses().size(), 1u);
    const auto expect = [&](float shot, float held, const char* when) {
        EXPECT_FLOAT_EQ(hitFrom(nullptr), shot) << when;
        EXPECT_FLOAT_EQ(hitFrom(&bearer.object()), held) << when;
        EXPECT_EQ(hitFrom(&map), 0) << when;
    };
    expect(damage, damage, "while it lasts");
    while (duel.weapons[1]->isUsingSkill()) steps(1);
    expect(damage, 0, "just over");
    steps(75);
    expect(0, 0, "long over");
}

}  // namespace
