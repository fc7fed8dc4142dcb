// Weapons that are thrown themselves are in the hand what they were before, however they came back.
#include "engine/physics/Collider.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

constexpr int forks = 5, pushPin = 6, yoYo = 22, marshmallow = 27, rubberGloves = 61, chickenLeg = 74;

class LeavesHandTest : public testing::TestWithParam<int> {
protected:
    LeavesHandTest() {
        duel.weapons[1]->alwaysDraw(1);  // the yo-yo also rolls
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        throwIt();  // what was drawn before that is over
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        duel.ring.steps(5);
        inHand = state();
    }
    void throwIt() {
        duel.useSkill();
        duel.ring.steps(10);
    }
    bool isHeld() const { return duel.weapon().get<HingeJoint>()->isEnabled(); }
    float away() const {
        return distance(duel.weapon().position2(), duel.ring.fighter().tranHandLeft->position2());
    }
    std::string state() const {
        const Body& body = *duel.weapon().get<Body>();
        const Collider& shape = *duel.weapon().get<Collider>();
        return fmt::format("{:.3f} kg, drag {}, gravity {}, type {}, frozen {}, layer {}, trigger {}, "
                           "friction {}, bounce {}",
                           body.mass(), body.drag(), body.gravityScale(), static_cast<int>(body.type()),
                           body.constraints(), duel.weapon().layer(), shape.isTrigger(),
                           shape.surface().friction, shape.surface().bounce);
    }
    WeaponDuel duel{GetParam()};
    std::string inHand;
};

TEST_P(LeavesHandTest, ItIsWhatItWasWhenItCameByItself) {
    throwIt();
    EXPECT_FALSE(isHeld());
    EXPECT_NE(state(), inHand);
    EXPECT_LT(duel.stepsUntil([&] { return isHeld(); }), 400);
    duel.ring.steps(20);
    EXPECT_EQ(state(), inHand);
    EXPECT_LT(away(), 0.2f);
}

TEST_P(LeavesHandTest, ItIsWhatItWasWhenANewRoundFetchedIt) {
    throwIt();
    duel.weapons[1]->ResetWeapon();
    EXPECT_TRUE(isHeld());
    duel.ring.steps(20);
    EXPECT_EQ(state(), inHand);
    EXPECT_LT(away(), 0.2f);
}

INSTANTIATE_TEST_SUITE_P(Weapons, LeavesHandTest,
                         testing::Values(forks, pushPin, yoYo, marshmallow, rubberGloves, chickenLeg),
                         testing::PrintToStringParamName());

}  // namespace
