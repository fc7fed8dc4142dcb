#include "match/weapons/WeaponDuel.h"

#include "engine/physics/Collider.h"
#include "weapons/transforming/PlungerTrigger.h"

#include <gtest/gtest.h>

namespace {

struct PlungerTest : testing::Test {
    PlungerTest() {
        duel.untilReady();
        duel.push();
        duel.letGo();
    }
    void touch(const char* part) { cup.triggerEnter(*foe.object().find(part)->get<Collider>()); }
    WeaponDuel duel{73};
    PlayerRoot& foe = duel.ring.fighter(1);
    PlungerTrigger& cup = *duel.weapon().find("cup")->get<PlungerTrigger>();
    AnchoredJoint& hold = *duel.weapon().get<SpringJoint>();
};

TEST_F(PlungerTest, HoldsTheFirstOneByHisHeadAndHurtsHimOnce) {
    touch("left leg");
    EXPECT_EQ(hold.connectedBody(), foe.headRigibody);
    EXPECT_NEAR(foe.barre->Hp, 0.9f, 1e-5f);
    touch("chest");
    EXPECT_NEAR(foe.barre->Hp, 0.9f, 1e-5f);
    duel.ring.steps(150);
    EXPECT_LT(distance(foe.headRigibody->position(), duel.weapon().toWorld({1.4f, 0})), 1.5f);
    duel.ring.steps(60);
    EXPECT_FALSE(hold.isEnabled()) << "the skill is over";
}

TEST_F(PlungerTest, DragsHimToTheSideOfTheLastFlick) {
    foe.object().hide();
    for (const float side : {1.0f, -1.0f}) {
        duel.useSkill({0.25f * side, 0});
        duel.ring.steps(30);
        const float before = duel.place(0);
        duel.ring.steps(50);
        EXPECT_GT((duel.place(0) - before) * side, 0.5f) << side;
    }
}

TEST_F(PlungerTest, LetsGoWhenItsFighterIsDisarmed) {
    touch("head");
    EXPECT_TRUE(hold.isEnabled());
    duel.weapons[1]->OnDisarm();
    duel.weapons[1]->ExitDisarm();
    EXPECT_FALSE(hold.isEnabled());
}

}  // namespace
