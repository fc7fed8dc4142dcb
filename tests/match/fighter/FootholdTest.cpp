#include "common/Scenery.h"
#include "common/fights/ComputerDuel.h"
#include "common/fights/Ring.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerDirection.h"

#include <gtest/gtest.h>

namespace {

float place(const Ring& ring) {
    return ring.fighter().corpsDeAutreStick->position().x;
}

}  // namespace

TEST(FootholdTest, WhoTouchesNothingDoesNotCreepIntoThePit) {
    for (const int weapon : {8, 16, 68}) {
        ComputerDuel duel({.map = 14, .weapons = {weapon, weapon}, .levels = {0, 0}});
        for (const size_t i : {0, 1}) {
            PlayerRoot& fighter = duel.fighter(i);
            fighter.playerDirection->letSteer(fighter.object().add<ToolStick>());
        }
        for (int i = 0; i < 100 * 50; ++i) duel.step();
        EXPECT_FALSE(duel.match().IsGameEnd) << "weapon " << weapon;
    }
}

TEST(FootholdTest, WhatMovesCarriesWhoeverStandsOnIt) {
    for (const float speed : {-2.5f, 2.5f, 6.4f}) {
        Ring ring({});
        Object& raft = ring.addBox("sol", {0, 0}, {6, 1});
        raft.add<Body>().setType(BodyType::kinematic);
        ring.fighter().corpsDeAutreStick->teleportGroup({0, 0.5f});
        ring.steps(50);
        const float on = place(ring) - raft.position().x;
        for (int i = 0; i < 200; ++i) {
            raft.move({speed * std::min(1.0f, static_cast<float>(i) / 50) * Clock::step, 0, 0});
            ring.steps(1);
        }
        EXPECT_NEAR(place(ring) - raft.position().x, on, 1.5f) << speed;
    }
}

TEST(FootholdTest, AWindStillMovesHim) {
    Ring ring({});
    build(
        "wind", {0, 2},
        R"({"BoxCollider": {"trigger": true, "size": [60, 6]}, "PushAway": {"acceleration": 6, "along": true}})");
    ring.steps(150);
    EXPECT_GT(place(ring), 2);
}

TEST(FootholdTest, ABlowStillMovesHim) {
    Ring ring({});
    ring.steps(50);
    const float start = place(ring);
    ring.fighter().corpsDeAutreStick->object().get<Equilibre>()->stun = 100;
    for (Body* part : ring.fighter().object().allBelow<Body>()) part->addImpulse({4 * part->mass(), 0});
    ring.steps(60);
    EXPECT_GT(place(ring) - start, 1);
}
