#include "weapons/AllWeapons.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct BananasTest : NearDuel {
    BananasTest() : NearDuel(19) {}
};

TEST_F(BananasTest, EachHurtsOnceAndFliesOn) {
    enemyAt(5);
    use();
    duel.ring.steps(50);
    EXPECT_NEAR(lost(), 2 * 0.12f * 0.5f, 1e-4f) << "each has hit a limb";
    EXPECT_GT(part("moon/flight").position().x, foe.tranHead->position().x + 2);
}

TEST_F(BananasTest, AShieldKeepsThemOff) {
    enemyAt(5);
    foe.objShield->show();
    use();
    duel.ring.steps(50);
    EXPECT_EQ(lost(), 0);
}

struct TrainTest : NearDuel {
    TrainTest() : NearDuel(17) {}
};

TEST_F(TrainTest, WaitsThenDrivesWhereHeAimedNeverUpsideDown) {
    use({-0.15f, 0.15f});
    const Object& engine = part("drive/engine");
    const Vec2 start = engine.position2();
    duel.ring.steps(39);
    EXPECT_EQ(engine.position2(), start);
    duel.ring.steps(51);
    const Vec2 way = engine.position2() - start;
    EXPECT_NEAR(way.length(), 10, 0.5f);
    EXPECT_NEAR(way.x, -way.y, 0.01f);
    const Vec2 chimney = engine.affine().direction({0, 1});
    EXPECT_GT(chimney.y, 0);
}

// Whatever it has put beside him or into the world.
struct EveryWeaponTest : testing::TestWithParam<int> {
    size_t things() const { return duel.ring.fighter().object().childCount(); }
    WeaponDuel duel{8};
};

TEST_P(EveryWeaponTest, GoesWithAllThatItBrought) {
    const size_t before = things();
    duel.give(GetParam());
    duel.untilReady();
    duel.push();
    duel.letGo();
    duel.ring.steps(40);
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_EQ(things(), before);
}

INSTANTIATE_TEST_SUITE_P(Weapons, EveryWeaponTest, testing::ValuesIn(allWeapons()));

}  // namespace
