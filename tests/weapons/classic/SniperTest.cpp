#include "match/weapons/WeaponDuel.h"

#include "match/fighter/brace.h"

#include <gtest/gtest.h>

namespace {

struct SniperTest : testing::Test {
    SniperTest() {
        duel.untilReady();
        duel.useSkill();
    }
    bool isRooted() const { return Game::isBraced(duel.ring.fighter()); }
    WeaponDuel duel{21};
};

TEST_F(SniperTest, WhoHurtsHimSpoilsIt) {
    duel.ring.steps(80);  // the small star of the push has passed
    const float health = duel.health(1);
    EXPECT_TRUE(isRooted());
    EXPECT_TRUE(duel.shows("look"));
    duel.ring.fighter().barre->TakeDamage(0.1f);
    duel.ring.steps(1);
    EXPECT_FALSE(isRooted());
    EXPECT_FALSE(duel.shows("look"));
    duel.ring.steps(60);
    EXPECT_EQ(duel.health(1), health);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 160, 2);
}

TEST(TelescopeTest, DoesNotCarryWhoLooksOverTheVertical) {
    WeaponDuel duel(21);
    duel.untilReady();
    duel.ring.stick().pushed = Vec2(0.25f, 0).rotated(141);
    duel.ring.steps(24);
    duel.letGo();
    duel.ring.steps(57);
    const Vec2 before = duel.ring.fighter().tranBodyUpper->position2();
    for (float aim = 141; aim > 34; aim -= 2) duel.push(Vec2(0.25f, 0).rotated(aim));
    duel.ring.steps(20);
    EXPECT_LT(distance(duel.ring.fighter().tranBodyUpper->position2(), before), 0.3f);
}

TEST_F(SniperTest, TheSecondPushSendsTheStar) {
    duel.ring.steps(30);
    duel.push();
    EXPECT_TRUE(isRooted());
    duel.letGo();
    EXPECT_FALSE(isRooted());
    duel.ring.steps(40);
    EXPECT_LT(duel.health(1), 0.97f);
}

TEST_F(SniperTest, WhoIsDisarmedIsFreeAndLooksOnWhenHeHasItBackButNotWithAnotherWeapon) {
    duel.ring.steps(10);
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(200);
    EXPECT_FALSE(isRooted());
    duel.weapons[1]->ExitDisarm();
    duel.ring.steps(100);
    EXPECT_TRUE(isRooted());
    EXPECT_TRUE(duel.shows("look"));
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(isRooted());
}

}  // namespace
