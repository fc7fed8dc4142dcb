#include "match/weapons/WeaponDuel.h"

#include "match/fighter/CollisionWeapon.h"

#include <gtest/gtest.h>

namespace {

struct PawTest : testing::Test {
    float size() const { return duel.weapon().find("turned/grown")->localScale().x; }
    const CollisionWeapon& blows() const { return *duel.weapon().get<CollisionWeapon>(); }
    WeaponDuel duel{34};
};

TEST_F(PawTest, GrowsWhileHeFightsAndBeginsAnewInTheNextRound) {
    const float size = this->size(), damage = blows().DAMAGE, push = blows().chocpowerTete;
    duel.ring.steps(22 * 50);
    EXPECT_GT(this->size(), size * 1.5f);
    EXPECT_GT(blows().DAMAGE, damage * 1.5f);
    EXPECT_GT(blows().chocpowerTete, push * 1.5f);
    EXPECT_EQ(duel.ring.fighter().object().find("right slipper/turned/grown")->localScale().x, this->size());
    EXPECT_FLOAT_EQ(duel.weapon().get<BoxCollider>()->boxSize().x, 1.95f);
    duel.give(34);
    EXPECT_EQ(this->size(), size);
    EXPECT_EQ(blows().DAMAGE, damage);
    EXPECT_NEAR(blows().chocpowerTete, push, 0.01f);
}

TEST_F(PawTest, PullsHimAlongAndTheStageBeginsAgain) {
    duel.ring.steps(5 * 50);
    const float start = duel.place(0), size = this->size();
    duel.push();
    duel.letGo();
    duel.ring.steps(99);
    EXPECT_GT(duel.place(0), start + 8);
    duel.ring.steps(5 * 50);
    EXPECT_EQ(this->size(), size);
}

}  // namespace
