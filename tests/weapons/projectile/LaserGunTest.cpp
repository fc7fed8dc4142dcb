#include "match/weapons/WeaponDuel.h"

#include "engine/draw/Line.h"
#include "engine/object/World.h"
#include "match/weapons/SolidWhenFree.h"
#include "weapons/parts/StraightBullet.h"
#include "weapons/projectile/Beam.h"

#include <gtest/gtest.h>

namespace {

// It hangs in the air before the enemy's chest.
struct LaserGunTest : testing::Test {
    LaserGunTest() {
        duel.weapon().get<HingeJoint>()->destroy();
        Body& gun = *duel.weapon().get<Body>();
        gun.teleport({}, 0);
        gun.freeze(Freeze::all);
        gun.teleport(muzzle - duel.weapon().find("gun/muzzle")->position2(), 0);
    }
    static std::vector<Game::StraightBullet*> shots() { return WeaponDuel::sentOut<Game::StraightBullet>(); }
    WeaponDuel duel{78};
    PlayerRoot& foe = duel.ring.fighter(1);
    const Vec2 muzzle = foe.tranBodyUpper->position2() + Vec2(-3, 0.2f);
};

TEST_F(LaserGunTest, ShootsTwiceASecondWhileHeAims) {
    foe.object().hide();
    duel.push({0, 0.25f});
    EXPECT_EQ(shots().size(), 1u) << "the first at once";
    duel.ring.steps(70);
    EXPECT_EQ(shots().size(), 3u);
    duel.letGo();
    duel.ring.steps(10);
    EXPECT_EQ(shots().size(), 3u);
    duel.ring.steps(160);
    EXPECT_TRUE(shots().empty()) << "they fly for three seconds at most";
}

TEST_F(LaserGunTest, ItsBeamBurnsWhomItPointsAt) {
    duel.untilReady();
    duel.push();
    duel.ring.steps(20);
    ASSERT_TRUE(shots().empty()) << "the last one has hit";
    float before = foe.barre->Hp;
    EXPECT_LT(before, 1);
    duel.letGo();
    EXPECT_NEAR(foe.barre->Hp, before - 0.005f, 1e-5f) << "from its first step";
    duel.ring.steps(9);
    EXPECT_NEAR(foe.barre->Hp, before - 0.05f, 1e-5f);
    const Line& beam = *duel.weapon().find("beam")->get<Line>();
    EXPECT_NEAR(beam.start.x, muzzle.x, 0.01f);
    EXPECT_NEAR(beam.end.x, foe.tranBodyUpper->position().x, 1);

    foe.objShield->setPosition(foe.tranBodyUpper->position());
    foe.objShield->show();
    before = foe.barre->Hp;
    duel.ring.steps(10);
    EXPECT_EQ(foe.barre->Hp, before) << "a shield stops it";
}

// As after a picture frame that somebody stands at.
TEST_F(LaserGunTest, ItsBeamSparesItsFighterWhileTheGunPassesThroughSomebody) {
    duel.weapon().add<Game::SolidWhenFree>().pass();
    const Vec2 chest = duel.ring.fighter().tranBodyUpper->position2();
    const Game::Beam beam(duel.weapon(), chest - Vec2(3, 0), {1, 0});
    ASSERT_TRUE(beam.hit);
    EXPECT_EQ(beam.hit.object()->getAbove<PlayerRoot>(), &foe);
}

TEST_F(LaserGunTest, NoShotsDuringTheBeam) {
    foe.object().hide();
    duel.untilReady();
    duel.push();
    duel.letGo();
    duel.ring.steps(155);
    EXPECT_TRUE(duel.shows("beam"));
    ASSERT_TRUE(shots().empty());
    duel.push();
    duel.ring.steps(30);
    EXPECT_TRUE(shots().empty());
    duel.ring.steps(40);
    EXPECT_FALSE(duel.shows("beam"));
    EXPECT_FALSE(shots().empty());
}

TEST_F(LaserGunTest, ItsShotsGoWithIt) {
    duel.push({0, 0.25f});
    duel.give(78);
    EXPECT_TRUE(shots().empty()) << "a new round";
    duel.push({0, 0.25f});
    duel.give(8);
    duel.ring.steps(1);
    for (Object* thing : the<World>().roots()) EXPECT_FALSE(thing->get<Game::StraightBullet>());
}

TEST_F(LaserGunTest, ASightLineShowsWhereTheBeamWouldEnd) {
    const Object& sight = *duel.weapon().find("gun/muzzle/sight");
    EXPECT_FALSE(sight.isShown());
    duel.ring.steps(105);
    ASSERT_TRUE(sight.isShown());
    EXPECT_NEAR(sight.get<Line>()->end.x, foe.tranBodyUpper->position().x, 1);
    EXPECT_EQ(foe.barre->Hp, 1);
    duel.useSkill();
    EXPECT_FALSE(sight.isShown());
}

}  // namespace
