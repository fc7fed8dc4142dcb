#include "weapons/effect/NearDuel.h"

namespace {

struct GodSwordTest : NearDuel {
    GodSwordTest() : NearDuel(25) {}
};

TEST_F(GodSwordTest, BobsBeyondTheFist) {
    const HingeJoint& hinge = *duel.weapon().get<HingeJoint>();
    float least = 0, most = -1;
    for (int i = 0; i < 3000; ++i) {
        duel.ring.steps(1);
        least = std::min(least, hinge.connectedAnchor().y);
        most = std::max(most, hinge.connectedAnchor().y);
    }
    EXPECT_GT(most - least, 0.2f);
    EXPECT_GT(least, -1.1f);
    EXPECT_LT(most, -0.3f);
}

TEST_F(GodSwordTest, TheCutleryHurtsAsLongAsOneStaysInIt) {
    enemyAt(3);
    use();
    duel.ring.steps(55);
    EXPECT_NEAR(lost(), 0.1f, 1e-4f);
    duel.ring.steps(100);
    EXPECT_NEAR(lost(), 0.1f + 4 * 0.05f, 1e-4f);
    enemyAt(20);
    duel.ring.steps(50);
    EXPECT_EQ(lost(), 0);
}

TEST_F(GodSwordTest, ADeviceWithEightPicturesASecondLeapsOverNoTwitch) {
    enemyAt(3);
    use();
    for (int i = 0; i < 25; ++i) duel.ring.app().frame(1 / 8.0f);
    EXPECT_NEAR(lost(), 0.1f + 4 * 0.05f, 1e-4f);
}

TEST_F(GodSwordTest, WhoWalksInWaitsForTheNextTwitch) {
    use();
    duel.ring.steps(74);  // 0.2 s after the first one
    enemyAt(3);
    EXPECT_NEAR(duel.stepsUntil([&] { return lost() > 0; }), 15, 3);
    EXPECT_TRUE(foe.headRigibody->constraints() & Freeze::rotation);
    duel.ring.steps(150);
    EXPECT_NEAR(lost(), 5 * 0.05f, 1e-4f);
}

}  // namespace
