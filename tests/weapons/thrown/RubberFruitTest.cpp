#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

TEST(RubberFruitTest, BothFistsSnapBackAndCanLeaveAgain) {
    WeaponDuel duel(61);
    const Object& right = *duel.ring.fighter().object().find("right glove");
    duel.untilReady();
    for (int punches = 0; punches < 3; ++punches) {
        duel.push();
        duel.letGo();
        duel.ring.steps(8);
        for (const Object* fist : {static_cast<const Object*>(&duel.weapon()), &right})
            EXPECT_GT(fist->position().x, duel.place(0) + 3);
        EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 67);
        duel.ring.steps(8);
        EXPECT_LT(distance(right.position2(), duel.ring.fighter().tranHandRight->position2()), 0.3f);
    }
}

}  // namespace
