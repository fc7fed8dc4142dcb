#include "engine/draw/Line.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct DryerTest : NearDuel {
    DryerTest() : NearDuel(29) {}
    void aimAndUse(int kind, float distance) {
        duel.give(29).alwaysDraw(kind);
        duel.untilReady();
        for (int step = 0; step < 30; ++step) duel.push();
        enemyAt(distance);
        duel.letGo();
    }
    bool isSolid() const { return !duel.weapon().get<Collider>()->isTrigger(); }
};

TEST_F(DryerTest, BothWindsBlowHimAway) {
    for (const int wind : {0, 1}) {
        aimAndUse(wind, 3.5f);
        const float before = duel.place(1);
        duel.ring.steps(40);
        EXPECT_GT(duel.place(1), before + 1) << wind;
    }
}

TEST_F(DryerTest, ThrownItLeavesHisHandEmptyUntilItHasHit) {
    aimAndUse(2, 6);
    EXPECT_FALSE(isSolid());
    EXPECT_NEAR(part("DryerThrow").get<Body>()->velocity().x, 15, 0.5f);
    duel.ring.steps(5);
    const Line& cable = *part("DryerThrow/cable").get<Line>();
    EXPECT_LT(distance(Vec2(cable.start), duel.ring.fighter().tranHandLeft->position2()), 0.5f);
    EXPECT_LT(distance(Vec2(cable.end), part("DryerThrow").position2()), 0.5f);
    ASSERT_LT(duel.stepsUntil([&] { return isSolid(); }, 40), 40);
    EXPECT_GT(lost(), 0);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 200, 2);
}

// Two maps have no walls, and a battle can go without gravity.
TEST_F(DryerTest, ThrownIntoTheOpenItComesBackAllTheSame) {
    duel.give(29).alwaysDraw(2);
    duel.untilReady();
    the<Physics>().setGravity({});
    use({0, 0.25f});
    duel.ring.steps(100);
    EXPECT_FALSE(isSolid());
    EXPECT_LT(duel.stepsUntil([&] { return isSolid(); }), 1000);
}

}  // namespace
