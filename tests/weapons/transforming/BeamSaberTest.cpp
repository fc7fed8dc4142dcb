#include "engine/physics/Collider.h"
#include "weapons/effect/NearDuel.h"
#include "weapons/parts/EntryHit.h"

namespace {

struct BeamSaberTest : NearDuel {
    BeamSaberTest() : NearDuel(58) {}
    void enter(const char* part) {
        duel.weapon().getBelow<Game::EntryHit>()->triggerEnter(*foe.object().find(part)->get<Collider>());
    }
};

TEST_F(BeamSaberTest, IsTwiceAsLargeAndHurtsEachPartThatEntersButNotTooOften) {
    use();
    EXPECT_EQ(duel.weapon().localScale().x, 2);
    EXPECT_TRUE(duel.weapon().get<Collider>()->isTrigger());
    enter("left leg");
    enter("head");
    EXPECT_NEAR(lost(), 0.1f, 1e-5f);
    duel.ring.steps(6);
    enter("head");
    EXPECT_NEAR(lost(), 0.2f, 1e-5f);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.weapon().localScale().x == 1; }), 294, 2);
    EXPECT_FALSE(duel.weapon().get<Collider>()->isTrigger());
}

}  // namespace
