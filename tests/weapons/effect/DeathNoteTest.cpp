#include "match/weapons/takeButtons.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct DeathNoteTest : NearDuel {
    DeathNoteTest() : NearDuel(60) {}
    int untilBee(int most = 300) {
        return duel.stepsUntil([&] { return part("DeathNoteMonster").isShown(); }, most);
    }
};

TEST_F(DeathNoteTest, TheBeeFliesToWhomTheHoneyHasMarked) {
    enemyAt(6);
    EXPECT_TRUE(part("dipper/ready").isShown());
    use();
    EXPECT_FALSE(part("dipper/ready").isShown());
    ASSERT_LT(untilBee(49), 49) << "at once, when somebody is marked";
    EXPECT_EQ(lost(), 0);
    enemyAt(9);
    ASSERT_LT(duel.stepsUntil([&] { return part("DeathNoteBoom").isShown(); }, 100), 100);
    duel.ring.steps(5);
    EXPECT_NEAR(lost(), 0.3f, 1e-4f) << "once";
    EXPECT_FALSE(part("DeathNoteMonster").isShown());
    EXPECT_FALSE(part("honey").isShown());
}

TEST_F(DeathNoteTest, ComesWhenCalledButNotWithinASecond) {
    use({0, 0.25f});
    duel.ring.steps(20);
    use();
    EXPECT_FALSE(part("DeathNoteMonster").isShown());
    duel.ring.steps(30);
    EXPECT_TRUE(duel.shows("ready"));
    use();
    EXPECT_TRUE(part("DeathNoteMonster").isShown());
}

TEST_F(DeathNoteTest, ComesByItselfWhenTheTimeRunsOut) {
    use({-0.25f, 0});
    EXPECT_NEAR(untilBee(), 200, 3);
}

TEST_F(DeathNoteTest, ABeeThatComesTooLateStaysForASecond) {
    use({0, 0.25f});
    untilBee();
    part("honey").setPosition(Vec2(0, 200));
    duel.stepsUntil([&] { return !part("honey").isShown(); });
    EXPECT_NEAR(duel.stepsUntil([&] { return !part("DeathNoteMonster").isShown(); }), 50, 3);
    EXPECT_FALSE(part("DeathNoteBoom").isShown());
}

TEST_F(DeathNoteTest, TheButtonFillsForASecondIsGreyWhileTheBeeFliesAndThenFillsForFive) {
    SkillButton& button = takeButtons(duel);
    const auto press = [&] {
        use({-0.2f, 0.15f});
        button.OnClick();
    };
    press();
    EXPECT_NEAR(duel.stepsUntil([&] { return !button.isCooling(); }), 50, 2);
    duel.ring.steps(2);
    press();
    EXPECT_FALSE(button.IsActiveState());
    ASSERT_LT(duel.stepsUntil([&] { return button.IsActiveState(); }, 260), 260);
    EXPECT_NEAR(duel.stepsUntil([&] { return !button.isCooling(); }), 250, 2);
}

}  // namespace
