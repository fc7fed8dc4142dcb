#include "match/fighter/AILogic.h"
#include "common/fights/Ring.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/state/GameManager.h"

#include <gtest/gtest.h>

namespace {

// A computer in a team battle, on the right, and his enemy on the left.
struct AILogicTest : testing::Test {
    Ring ring{{.fighters = {"Prefabs/Fighter", "Prefabs/Fighter"}}};
    AILogic& eyes = *ring.fighter(1).aiLogic;
    std::string did;  // < and > are steps to the sides, ^ a jump

    AILogicTest() {
        GameManager::Instance()->duelType = Duel::DuelType::TeamBattle;
        eyes.OnInit(&ring.fighter(1));
        eyes.movingAction = [this](int side) { did += side < 0 ? '<' : '>'; };
        eyes.jumpAction = [this] { did += '^'; };
    }
    Vec2 hips(size_t fighter) const { return ring.fighter(fighter).corpsDeAutreStick->position(); }
    std::string look(int times) {
        did.clear();
        for (int i = 0; i < times; ++i) eyes.UpdateLogic(*ring.fighter(0).tranHead);
        return did;
    }
};

TEST_F(AILogicTest, HeGoesForWhomeverHeCanReach) {
    EXPECT_EQ(look(3), "");
    EXPECT_TRUE(eyes.IsAtk());
    // A ledge in the air does not part them while he can see past it.
    ring.fighter(0).corpsDeAutreStick->teleportGroup({0, 8});
    ring.addBox("sol", {-4, 6}, {16, 1});
    ring.steps(1);
    EXPECT_EQ(look(1), "<") << "the ledge hides the other one";
    EXPECT_FALSE(eyes.IsAtk());
    ring.fighter(1).corpsDeAutreStick->teleportGroup({0, 12});
    ring.steps(1);
    EXPECT_EQ(look(1), "");
    EXPECT_TRUE(eyes.IsAtk());
}

TEST_F(AILogicTest, WhoHasLostHisEnemyJumpsMoreOftenAndThenTriesTheLeft) {
    ring.addBox("sol", {-4, 6}, {16, 1});
    ring.fighter(0).corpsDeAutreStick->teleportGroup({0, 8});
    ring.steps(1);
    EXPECT_EQ(look(9), "<<<<<<<<<^");
    EXPECT_EQ(look(12), "<<<^<<<^<<<^<<<^");
    EXPECT_EQ(look(3), "<<<^");
    EXPECT_EQ(look(6), "<<<<<<") << "for three seconds";
    EXPECT_EQ(look(3), "<<<^");
    look(15);
    EXPECT_EQ(look(12), ">>>>>>>>>>>>") << "the next time to the right, and twice as long";
}

TEST_F(AILogicTest, AboveAGapHeWalksBackToTheMiddle) {
    ring.addBox("Untagged", {-70, -20}, {50, 1});
    ring.fighter(1).corpsDeAutreStick->teleportGroup({-70, 0});
    ring.steps(1);
    EXPECT_EQ(look(2), ">>");
    EXPECT_FALSE(eyes.IsAtk());
    look(18);
    EXPECT_EQ(look(6), "<<<<<<") << "after ten seconds there he tries another way";
}

TEST_F(AILogicTest, WhereNothingFallsHeGoesForHisEnemyOverAGapToo) {
    ring.addBox("Untagged", {0, 0.5f}, {30, 1});
    ring.fighter(0).corpsDeAutreStick->teleportGroup(Vec2(-3, 8) - hips(0));
    ring.fighter(1).corpsDeAutreStick->teleportGroup(Vec2(3, 8) - hips(1));
    ring.steps(1);
    EXPECT_EQ(look(1), "<") << "to the middle";
    EXPECT_FALSE(eyes.IsAtk());
    the<Physics>().setGravity({});
    EXPECT_EQ(look(1), "");
    EXPECT_TRUE(eyes.IsAtk());
}

TEST_F(AILogicTest, WhereHeGetsNowhereHeWorksHimselfFreeInPlaceOfHisOwnPlan) {
    PlayerDirection& driver = *ring.fighter(1).playerDirection;
    const auto live = [&](int looks) {
        did.clear();
        for (int i = 0; i < looks; ++i) {
            driver.face(-1);
            if (!eyes.worksHimselfFree(*ring.fighter(0).tranHead)) did += '.';
        }
        return did;
    };
    EXPECT_EQ(live(8), "..^<<.>>");
    driver.daze(true);
    EXPECT_EQ(live(8), "^<<.....") << "who is dizzy is not stuck";
    driver.daze(false);
    GameManager::Instance()->IsGameReadying = true;
    EXPECT_EQ(live(5), ".....") << "nor is who waits for the banner";
    GameManager::Instance()->IsGameReadying = false;
    GameManager::Instance()->IsGameEnd = true;
    EXPECT_EQ(live(5), ".....") << "or hangs by his head after the end";
}

TEST_F(AILogicTest, UnderSomebodyWhoHangsAboveHimHeTriesAWayToTheSide) {
    did.clear();
    for (int look = 0; look < 5; ++look) {
        ring.fighter(1).playerDirection->face(0);
        if (!eyes.worksHimselfFree(*ring.fighter(0).tranHead)) did += '.';
    }
    EXPECT_EQ(did, "..^>>");
}

}  // namespace
