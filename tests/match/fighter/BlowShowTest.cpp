#include "match/fighter/BlowShow.h"

#include "common/fights/ComputerDuel.h"
#include "common/fights/Ring.h"
#include "engine/object/World.h"
#include "engine/sound/Sounds.h"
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

// Of the last blow, in the mix; 0 when it was no blow.
float loudness() {
    const auto& played = the<Sounds>().played();
    if (played.empty() || !played.back().sound->name().starts_with("hit_")) return 0;
    return played.back().volume * the<Sounds>().level(*played.back().sound);
}

TEST(BlowShowTest, EveryLossOfHealthFlashesAndIsSeenAndHeardByItsSize) {
    float before = 0, softer = 0;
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
        EXPECT_GT(loudness(), softer * 1.2f) << loss;
        softer = loudness();
    }
}

TEST(BlowShowTest, EachBlowOfAFlurryIsHeardHoweverManyPicturesASecondAreShown) {
    int blows = 0;
    Ring ring({});
    the<Sounds>().asked = [&](const Sounds::Played& blow, bool isHeard) {
        ++blows;
        EXPECT_TRUE(isHeard) << blow.sound->name();
    };
    for (const float pictures : {50.0f, 60.0f, 144.0f}) {
        SCOPED_TRACE(pictures);
        for (float picture = 0; picture < pictures; ++picture) {
            ring.fighter().barre->SetHp(1 - picture / pictures / 2);
            ring.app().frame(1 / pictures);
        }
    }
    EXPECT_GT(blows, 18);
}

}  // namespace
