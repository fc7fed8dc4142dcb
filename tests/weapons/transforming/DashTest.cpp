// What dashing weapons have in common, tried with some of them.
#include "engine/draw/Line.h"
#include "engine/object/Layers.h"
#include "match/fighter/PlayerDirection.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/parts/Rope.h"

#include <gtest/gtest.h>

namespace {

struct DashTest : testing::Test {
    Vec2 place() const { return own.corpsDeAutreStick->position(); }
    bool canBeHit() const { return own.tranHead->layer() != the<Layers>().number("invicible"); }
    void use(Vec2 aim = {0.25f, 0}) {
        duel.push(aim);
        duel.letGo();
    }
    WeaponDuel duel;
    PlayerRoot &own = duel.ring.fighter(), &foe = duel.ring.fighter(1);
};

TEST_F(DashTest, ToothbrushesFirstGetReadyAndThenDashFiveTimes) {
    duel.give(68);
    duel.ring.steps(151);
    use();
    const Vec2 start = place();
    duel.ring.steps(5);
    EXPECT_LT(distance(place(), start), 0.5f) << "the first use only takes the third one up";
    int dashes = 0;
    for (; dashes < 10 && duel.shows("foam"); ++dashes) {
        const Vec2 before = place();
        use({dashes % 2 ? -0.25f : 0.25f, 0.03f});
        duel.ring.steps(5);
        EXPECT_FALSE(canBeHit());
        duel.ring.steps(21);
        EXPECT_TRUE(canBeHit());
        EXPECT_GT(distance(place(), before), 4);
        EXPECT_LT(widestGap(own), 0.2f);
    }
    EXPECT_EQ(dashes, 5);
}

TEST_F(DashTest, AWeaponThatStillPassesThroughSomebodyIsSolidAfterTheNextDash) {
    duel.give(68);
    duel.ring.steps(151);
    use();
    duel.ring.steps(5);
    const int solid = duel.weapon().layer(), passing = the<Layers>().number("passing");
    use();
    duel.ring.steps(20);
    duel.bringFoe(1);
    ASSERT_LT(duel.stepsUntil([&] { return duel.weapon().layer() == passing; }, 10), 10);
    use({-0.25f, 0.03f});
    duel.ring.steps(5);
    EXPECT_FALSE(canBeHit());
    EXPECT_EQ(duel.weapon().layer(), the<Layers>().number("invicible"));
    duel.bringFoe(12);
    duel.ring.steps(30);
    EXPECT_EQ(duel.weapon().layer(), solid);
}

TEST_F(DashTest, TheFeatherDusterFliesToAnEnemyAndTicklesHim) {
    duel.give(15);
    duel.untilReady();
    use();
    ASSERT_LT(duel.stepsUntil([&] { return foe.barre->Hp < 1; }), 110);
    EXPECT_LT(distance(place(), foe.corpsDeAutreStick->position()), 3);
    duel.ring.steps(55);
    EXPECT_NEAR(foe.barre->Hp, 1 - 5 * 0.055f, 0.06f) << "five strokes";
    EXPECT_TRUE(canBeHit());
}

TEST_F(DashTest, ANewRoundEndsADash) {
    duel.give(15);
    duel.untilReady();
    use();
    duel.ring.steps(5);
    EXPECT_FALSE(canBeHit());
    duel.give(15);
    EXPECT_TRUE(canBeHit());
}

TEST_F(DashTest, TheHookBitesAndTheNextUseTakesHimThere) {
    foe.object().hide();
    duel.give(66);
    duel.ring.steps(151);
    use({0.24f, -0.05f});
    duel.ring.steps(40);
    const Vec2 hook = own.object().find("hook")->position2();
    EXPECT_LT(hook.y, 0.5f) << "in the floor";
    EXPECT_GT(distance(hook, place()), 4);
    Object& thread = *duel.weapon().find("thread");
    thread.get<Game::Rope>()->lateFrame();
    EXPECT_LT(distance(Vec2(thread.get<Line>()->start), duel.weapon().position2()), 0.01f);
    EXPECT_LT(distance(Vec2(thread.get<Line>()->end), hook), 0.01f);
    const auto flights = [&] {
        return own.object().find("flights/1")->isShown() + own.object().find("flights/2")->isShown() +
               own.object().find("flights/3")->isShown();
    };
    EXPECT_EQ(flights(), 3);
    use();
    EXPECT_LT(duel.stepsUntil([&] { return flights() == 2; }), 30);
    EXPECT_LT(distance(hook, own.corpsDeAutreStick->position()), 2.1f);
    duel.ring.steps(2);
    EXPECT_TRUE(canBeHit());
}

TEST_F(DashTest, AHookThatBitesNothingComesBackForNothing) {
    duel.give(66);
    duel.ring.steps(151);
    use({0, 0.25f});
    duel.ring.steps(60);
    EXPECT_FALSE(own.object().find("hook")->isShown());
    EXPECT_TRUE(own.object().find("flights/3")->isShown());
    EXPECT_TRUE(duel.shows("ready")) << "at once";
}

}  // namespace
