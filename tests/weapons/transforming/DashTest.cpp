// What dashing weapons have in common, tried with some of them.
#include "engine/draw/Line.h"
#include "engine/object/Layers.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/brace.h"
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
    foe.object().hide();
    duel.give(68);
    duel.ring.steps(151);
    use();
    const Vec2 start = place();
    duel.ring.steps(5);
    EXPECT_LT(distance(place(), start), 0.5f) << "the first use only takes the third one up";
    int dashes = 0;
    for (; dashes < 10 && duel.weapons[1]->isUsingSkill(); ++dashes) {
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
    duel.ring.steps(13);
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

TEST_F(DashTest, AToothbrushDashLeavesAStrikeBelowTheHipsOfWhomItCrosses) {
    duel.give(68);
    duel.ring.steps(151);
    duel.bringFoe(6);
    use();
    const Object& strike = *duel.find("strike");
    EXPECT_FALSE(strike.isShown());
    use();
    ASSERT_LT(duel.stepsUntil([&] { return strike.isShown(); }, 15), 15);
    EXPECT_LT(distance(strike.position2(), foe.corpsDeAutreStick->position() - Vec2(0, 0.5f)), 0.2f);
    duel.ring.steps(100);
    EXPECT_LT(foe.barre->Hp, 1);
    EXPECT_TRUE(strike.isShown());
    duel.ring.steps(150);
    EXPECT_FALSE(strike.isShown());
}

TEST_F(DashTest, TheDusterFliesItsWholeTimeAndTicklesWhomItHasMet) {
    const auto isStiff = [&] { return (foe.corpsDeAutreStick->constraints() & Freeze::rotation) != 0; };
    duel.give(15);
    duel.untilReady();
    duel.bringFoe(5);
    const float start = place().x;
    use();
    duel.ring.steps(30);
    EXPECT_TRUE(isStiff());
    EXPECT_GT(duel.weapon().toWorld({1.4f, 0}).x, own.tranHead->position().x) << "he flies behind it";
    EXPECT_TRUE(duel.shows("ready"));
    EXPECT_NEAR(duel.stepsUntil([&] { return canBeHit(); }), 70, 1);
    EXPECT_NEAR(place().x, start + 40, 1);
    EXPECT_TRUE(Game::isBraced(own));
    const Object& strokes = *duel.find("BlueDevilEffect");
    EXPECT_LT(distance(strokes.position2(), foe.tranBodyUpper->position2()), 0.2f);
    EXPECT_EQ(foe.barre->Hp, 1);
    EXPECT_NEAR(duel.stepsUntil([&] { return !isStiff(); }), 50, 2);
    EXPECT_FALSE(Game::isBraced(own));
    EXPECT_NEAR(duel.stepsUntil([&] { return !strokes.isShown(); }), 25, 2);
    EXPECT_LT(foe.barre->Hp, 1);
    EXPECT_NEAR(std::remainder(1 - foe.barre->Hp, 0.1f), 0, 1e-4f);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 225, 3);
}

TEST_F(DashTest, ADusterThatMeetsNobodyStrikesAroundItsOwnFighter) {
    duel.give(15);
    duel.untilReady();
    use({-0.25f, 0});
    duel.ring.steps(103);
    const Object& strokes = *duel.find("BlueDevilEffect");
    EXPECT_TRUE(strokes.isShown());
    EXPECT_LT(distance(strokes.position2(), own.tranBodyUpper->position2()), 0.3f);
    duel.give(8);
    EXPECT_FALSE(Game::isBraced(own));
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
    const Vec2 hook = duel.find("hook")->position2();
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

TEST_F(DashTest, AWallBetweenHimAndTheHookDoesNotStopHim) {
    foe.object().hide();
    duel.give(66);
    duel.ring.steps(151);
    duel.ring.addBox("mur", {place().x + 12, 5}, {1, 10});
    use();
    duel.ring.steps(45);
    const Vec2 hook = duel.find("hook")->position2();
    duel.ring.addBox("mur", {place().x + 5, 5}, {1, 10});
    use();
    ASSERT_LT(duel.stepsUntil([&] { return canBeHit(); }, 80), 80);
    EXPECT_LT(distance(hook, place()), 2);
    duel.ring.steps(100);
    EXPECT_TRUE(isStanding(own));
    EXPECT_LT(widestGap(own), 0.15f);
}

TEST_F(DashTest, AHookThatBitesNothingComesBackForNothing) {
    duel.give(66);
    duel.ring.steps(151);
    use({0, 0.25f});
    duel.ring.steps(60);
    EXPECT_FALSE(duel.find("hook")->isShown());
    EXPECT_TRUE(own.object().find("flights/3")->isShown());
    EXPECT_TRUE(duel.shows("ready")) << "at once";
}

}  // namespace
