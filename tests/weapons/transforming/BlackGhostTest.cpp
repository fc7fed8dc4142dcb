#include "engine/physics/Collider.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct BlackGhostTest : NearDuel {
    BlackGhostTest() : NearDuel(14) {}
    bool holdsTheOther() const {
        const Object& hand = *duel.ring.fighter().tranHandLeft;
        return part("stale").isShown() && distance(part("stale").position2(), hand.position2()) < 0.1f;
    }
};

TEST_F(BlackGhostTest, TheOtherOneIsInHisHandForFourOfEightSeconds) {
    use();
    EXPECT_TRUE(duel.weapon().get<Collider>()->isTrigger());
    duel.push({-0.25f, 0});
    EXPECT_NEAR(duel.stepsUntil([&] { return !holdsTheOther(); }), 200, 2);
    EXPECT_FALSE(duel.weapon().get<Collider>()->isTrigger());
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 200, 2);
}

TEST_F(BlackGhostTest, WhoTurnsRoundHasTheOtherOneAheadToo) {
    use();
    for (const float side : {0.25f, -0.25f}) {
        for (int step = 0; step < 70; ++step) duel.push({side, 0});
        EXPECT_GT(part("stale").right().x * side, 0);
    }
}

// His own one is over his head then.
TEST_F(BlackGhostTest, WhoUsesItAsHeTurnsHasTheOtherOneAheadToo) {
    for (int step = 0; step < 40; ++step) duel.push({-0.25f, 0});
    for (int step = 0; step < 10; ++step) duel.push({0.25f, 0});
    duel.letGo();
    for (int step = 0; step < 70; ++step) duel.push({0.25f, 0});
    EXPECT_GT(part("stale").right().x, 0.5f);
}

TEST_F(BlackGhostTest, HeKeepsItWhenHeIsDisarmedButNotBeyondTheRound) {
    use();
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(250);
    EXPECT_TRUE(holdsTheOther());
    duel.weapons[1]->GameEndResetWeapon();
    EXPECT_FALSE(holdsTheOther());
}

}  // namespace
