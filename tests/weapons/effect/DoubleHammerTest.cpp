#include "match/fighter/PlayerDirection.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct DoubleHammerTest : NearDuel {
    DoubleHammerTest() : NearDuel(2) {}
    bool dashes() const { return duel.shows("dash"); }
    float height() const { return duel.ring.fighter().tranBodyUpper->position().y; }
};

TEST_F(DoubleHammerTest, DashesTwiceThenRests) {
    for (int dash = 0; dash < 2; ++dash) {
        use({0, 0.25f});
        EXPECT_TRUE(dashes()) << dash;
        EXPECT_NEAR(duel.stepsUntil([&] { return !dashes(); }), 25, 1);
        duel.ring.steps(5);
    }
    use({0, 0.25f});
    EXPECT_FALSE(dashes());
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 368, 5);
}

TEST_F(DoubleHammerTest, TheSecondDashMustComeWithinThreeSeconds) {
    use({0, 0.25f});
    duel.ring.steps(145);
    EXPECT_TRUE(duel.shows("ready"));
    duel.ring.steps(10);
    EXPECT_FALSE(duel.shows("ready"));
    use({0, 0.25f});
    EXPECT_FALSE(dashes());
}

TEST_F(DoubleHammerTest, WhoSteersADashDoesNotSetOffTheSecondOneByThat) {
    use({0, 0.25f});
    duel.push();
    duel.letGo();
    EXPECT_NEAR(duel.stepsUntil([&] { return !dashes(); }), 23, 1);
    duel.ring.steps(10);
    EXPECT_FALSE(dashes());
    use({0, 0.25f});
    EXPECT_TRUE(dashes()) << "with a push of its own";
}

TEST_F(DoubleHammerTest, ADashTakesHimAcrossHalfAStage) {
    const float before = duel.place(0);
    use({-0.25f, 0});
    duel.ring.steps(25);
    EXPECT_LT(duel.place(0), before - 11);
    EXPECT_LT(widestGap(duel.ring.fighter()), 0.15f);
}

TEST_F(DoubleHammerTest, CarriesHimAndMakesOthersDizzy) {
    enemyAt(5);
    const float before = duel.ring.fighter().tranBodyUpper->position().x;
    use();
    EXPECT_LT(duel.stepsUntil([&] { return foe.playerDirection->IsDizzy(); }, 30), 30);
    EXPECT_GT(duel.ring.fighter().tranBodyUpper->position().x, before + 1);
    EXPECT_TRUE(part("tap").isShown() || part("other tap").isShown());
}

TEST_F(DoubleHammerTest, WhomADashHasRammedStopsWithHim) {
    enemyAt(4);
    use();
    const auto speed = [&] { return foe.corpsDeAutreStick->velocity().length(); };
    EXPECT_LT(duel.stepsUntil([&] { return speed() > 20; }, 25), 25);
    duel.stepsUntil([&] { return !dashes(); });
    EXPECT_LT(speed(), 10);
}

}  // namespace
