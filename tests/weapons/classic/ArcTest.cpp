#include "match/weapons/WeaponDuel.h"

#include "weapons/classic/arrow.h"
#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(ArcTest, TheAppleGivesHimHalfASecond) {
    WeaponDuel duel(7);
    duel.untilReady();
    duel.useSkill();
    duel.ring.steps(24);
    EXPECT_EQ(duel.health(1), 1);
    duel.ring.steps(4);
    EXPECT_LT(duel.health(1), 1);

    const float before = duel.health(1);
    duel.ring.steps(60);  // the arrow of the push has passed
    duel.ring.steps(110);
    duel.push();
    duel.letGo();
    duel.ring.fighter(1).corpsDeAutreStick->teleportGroup({4, 0});
    duel.ring.steps(30);
    EXPECT_GE(duel.health(1), before - 0.06f) << "who has gone is not hit by more than an arrow";
}

TEST(ArcTest, AnArrowFallsAndPointsAlongItsFlight) {
    WeaponDuel duel(7, 1);
    const auto arrows = [] { return WeaponDuel::sentOut<arrow>(); };
    duel.ring.stick().pushed = {0.2f, 0.1f};
    ASSERT_NEAR(duel.stepsUntil([&] { return !arrows().empty(); }), 101, 1);
    const Body& shot = *arrows().front()->object().get<Body>();
    duel.ring.steps(2);
    const float rise = shot.velocity().y;
    duel.ring.steps(20);
    EXPECT_LT(shot.velocity().y, rise - 1);
    EXPECT_GT(dot(shot.object().right(), shot.velocity().normalized()), 0.999f);
}

TEST(ArcTest, AnArrowSoonAfterAPauseOrATurnLeavesWhereHeAims) {
    for (const bool pauses : {true, false}) {
        WeaponDuel duel(7, 1);
        const auto arrows = [] { return WeaponDuel::sentOut<Game::StraightBullet>(); };
        duel.ring.stick().pushed = {0.25f, 0};
        duel.stepsUntil([&] { return arrows().size() == 1; });
        if (pauses) duel.ring.stick().pushed = {};
        duel.ring.steps(48);
        duel.ring.stick().pushed = {-0.25f, 0};
        EXPECT_NEAR(duel.stepsUntil([&] { return arrows().size() == 2; }), 2, 1);
        EXPECT_LT(arrows().back()->direction().x, -0.99f);
    }
}

TEST(ArcTest, HisLeftArmIsStraightOnlyWhileHeHasIt) {
    WeaponDuel duel(7);
    const HingeJoint& elbow = *duel.ring.fighter().tranHandLeft->get<HingeJoint>();
    duel.ring.steps(60);
    EXPECT_NEAR(elbow.angle(), 0, 4);
    duel.give(8);
    duel.ring.steps(60);
    EXPECT_GT(std::abs(elbow.angle()), 45);
}

}  // namespace
