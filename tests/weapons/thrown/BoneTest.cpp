#include "weapons/thrown/Bone.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct BoneTest : testing::Test {
    BoneTest() {
        duel.untilReady();
        duel.push();
        duel.letGo();
    }
    const Object& dog() const { return *duel.find("dog"); }
    bool isHeld() const { return duel.weapon().get<HingeJoint>()->isEnabled(); }
    WeaponDuel duel{74};
};

TEST_F(BoneTest, TheDogBringsItBack) {
    EXPECT_FALSE(isHeld());
    EXPECT_NEAR(duel.stepsUntil([&] { return dog().isShown(); }), 50, 2);
    EXPECT_LT(distance(dog().position2(), duel.ring.fighter().tranBodyUpper->position2()), 0.4f);
    EXPECT_EQ(duel.weapon().get<Body>()->mass(), 3);
    EXPECT_GT(duel.weapon().position2().x - duel.ring.fighter().tranHandLeft->position2().x, 3);
    EXPECT_LT(duel.stepsUntil([&] { return isHeld(); }), 140);
    EXPECT_FALSE(dog().isShown());
    EXPECT_FLOAT_EQ(duel.weapon().get<Body>()->mass(), 0.1f);
    EXPECT_EQ(duel.ring.fighter().barre->Hp, 1) << "it ran past him";
    duel.ring.steps(3);
    EXPECT_LT(distance(duel.weapon().position2(), duel.ring.fighter().tranHandLeft->position2()), 0.1f);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 198, 3);
}

TEST_F(BoneTest, TheBoneHangsInTheDogsMouthOnTheWayBack) {
    duel.stepsUntil([&] { return dog().get<HingeJoint>()->isEnabled(); });
    duel.ring.steps(10);
    ASSERT_FALSE(isHeld());
    EXPECT_LT(distance(dog().position2(), duel.weapon().position2()), 0.5f);
    EXPECT_LT(dog().get<Body>()->velocity().x, -10);
}

TEST_F(BoneTest, TheDogTurnsRoundOnItsFeet) {
    duel.stepsUntil([&] { return dog().isShown() && dog().right().x < 0; });
    EXPECT_GT(dog().find("look")->affine().up.y, 0);
}

TEST_F(BoneTest, ComesByItselfWhenTheDogCannotReachIt) {
    duel.stepsUntil([&] { return dog().isShown(); });
    dog().get<Body>()->setConstraints(Freeze::all);
    EXPECT_NEAR(duel.stepsUntil([&] { return isHeld(); }), 150, 3);
}

TEST_F(BoneTest, TheDogWaitsWhileHeIsDisarmed) {
    duel.stepsUntil([&] { return dog().isShown(); });
    duel.ring.steps(2);
    duel.weapons[1]->OnDisarm();
    const Vec2 before = dog().position2();
    duel.ring.steps(50);
    EXPECT_LT(distance(dog().position2(), before), 0.01f);
}

TEST_F(BoneTest, TheDogComesOutOnTimeThoughHeIsDisarmed) {
    duel.weapons[1]->OnDisarm();
    EXPECT_NEAR(duel.stepsUntil([&] { return dog().isShown(); }, 100), 50, 2);
}

TEST_F(BoneTest, ANewRoundCallsTheDogOff) {
    duel.give(74);
    EXPECT_EQ(duel.stepsUntil([&] { return dog().isShown(); }, 100), 100);
}

TEST_F(BoneTest, TheDogGoesWithTheWeapon) {
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(duel.find("dog"));
}

}  // namespace
