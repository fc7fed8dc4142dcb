#include "match/fighter/BlowShow.h"

#include "common/fights/ComputerDuel.h"
#include "engine/object/World.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

#include <gtest/gtest.h>

namespace {

// Of the star that is seen; 0 without one.
float starSize() {
    for (const Object* object : the<World>().roots())
        if (object->name().starts_with("Blow") && object->isShown()) return object->localScale().x;
    return 0;
}

TEST(BlowShowTest, EveryLossOfHealthFlashesAndHasAStarOfItsSize) {
    float before = 0;
    for (const float loss : {0.005f, 0.05f, 0.2f}) {
        ComputerDuel duel({.map = 1, .weapons = {8, 8}});
        PlayerRoot& fighter = duel.fighter(0);
        const BlowShow& show = *fighter.object().get<BlowShow>();
        duel.step();
        EXPECT_FALSE(show.isFlashing());
        fighter.barre->TakeDamage(loss);
        duel.step();
        EXPECT_TRUE(show.isFlashing());
        EXPECT_GT(starSize(), before) << loss;
        before = starSize();
    }
}

}  // namespace
