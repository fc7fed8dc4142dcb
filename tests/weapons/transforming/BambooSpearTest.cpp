/*
 * Unfolds weapon 71 from three pieces to seven and breaks it down again by blows. Pieces are
 * counted by which of the named parts are shown, and the length is read from the box collider, so
 * drawing and collision are checked against each other. One piece is 1.09 long. Blows are dealt by
 * calling the collision handler directly, which keeps their number exact.
 */
#include "weapons/transforming/BambooSpear.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct BambooSpearTest : testing::Test {
    int pieces() const {
        int count = 0;
        for (const char* name : {"1", "2", "3", "4", "5", "6", "7"}) count += duel.shows(name);
        return count;
    }
    float length() const { return duel.weapon().get<BoxCollider>()->boxSize().x; }
    void blow() {
        Collider& own = *duel.weapon().get<Collider>();
        // Its own collider stands in for the thing struck, so no rival or wall is needed.
        duel.weapon().get<Game::BambooSpear>()->collisionEnter({own, own, {}, {}});
    }
    // It touches nothing by itself.
    void unfold() {
        // As a trigger it doesn't collide, so no stray blow gets into the count. Who wants it
        // solid afterwards has to switch this back, as the shelf test does.
        duel.weapon().get<Collider>()->setTrigger(true);
        duel.untilReady();
        duel.push();
        duel.letGo();
        // A piece grows by 0.036 of its length a step and so needs 28 steps; the four that are
        // missing take 112.
        duel.ring.steps(112);
    }
    WeaponDuel duel{71, 1};
};

TEST_F(BambooSpearTest, UnfoldsToSevenPiecesAndEachThirdBlowBreaksOneOff) {
    EXPECT_EQ(pieces(), 3);
    const float start = length();
    EXPECT_NEAR(start, 3 * 1.09f, 1e-4f);
    unfold();
    EXPECT_EQ(pieces(), 7);
    EXPECT_NEAR(length(), start / 3 * 7, 0.01f);
    blow(), blow();
    EXPECT_EQ(pieces(), 7);
    blow();
    EXPECT_EQ(pieces(), 6);
    blow(), blow(), blow();
    EXPECT_EQ(pieces(), 6) << "in the second after a break blows don't count";
    for (int i = 0; i < 30; ++i) {
        // One step more than the second in which blows don't count, so every round could break a
        // piece. Three rounds bring six down to three and the other 27 show that it stops there.
        duel.ring.steps(51);
        blow(), blow(), blow();
    }
    EXPECT_EQ(pieces(), 3) << "never fewer";
    EXPECT_NEAR(length(), start, 0.01f);
}

TEST_F(BambooSpearTest, ThePieceThatComesOutIsDrawnAsLongAsItIs) {
    duel.untilReady();
    duel.useSkill();
    duel.ring.steps(13);
    EXPECT_EQ(pieces(), 4);
    const float out = duel.weapon().find("4")->localScale().x / duel.weapon().find("1")->localScale().x;
    // Thirteen steps and the one within useSkill make 14, so the fourth piece is 0.504 out. Piece
    // 1 is the measure of a full one, and the collider must be 3.504 pieces long, about 3.82.
    EXPECT_NEAR(out, 14 * 0.036f, 1e-3f);
    EXPECT_NEAR(length(), (3 + out) * 1.09f, 1e-3f);
}

// It would lever him up.
TEST_F(BambooSpearTest, WhoSwingsItOntoAShelfStaysOnTheFloor) {
    unfold();
    // unfold() left it a trigger, which would pass through the shelf and prove nothing.
    duel.weapon().get<Collider>()->setTrigger(false);
    const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
    for (int step = 0; step < 60; ++step) duel.push({-0.25f, 0});
    // The shelf is put up on his right after he has pushed left for 60 steps, so that the swing
    // back has to meet it.
    duel.ring.addBox("sol", {hips.position().x + 2, 4.2f}, {2, 0.3f});
    const float before = hips.position().y;
    for (int step = 0; step < 80; ++step) {
        duel.push({0.25f, 0});
        EXPECT_LT(hips.position().y, before + 2) << "after " << step << " steps";
    }
}

TEST_F(BambooSpearTest, ANewRoundBeginsWithThree) {
    unfold();
    duel.give(71);
    EXPECT_EQ(pieces(), 3);
}

}  // namespace
