#include "match/weapons/takeButtons.h"

#include <gtest/gtest.h>

namespace {

// Uses its skill when it is ready, whichever it is, until it has been this one; it runs then.
void use(WeaponDuel& duel, const char* wanted) {
    for (int tries = 0; tries < 40; ++tries) {
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        const bool isIt = duel.shows(wanted);
        duel.push();
        duel.letGo();
        if (isIt) return;
    }
    FAIL() << "chance never wants it";
}

TEST(BouclierTest, TheYoYoAlwaysComesHome) {
    WeaponDuel duel(22);
    use(duel, "ring");
    const Body& hand = *duel.ring.fighter().tranHandLeft->get<Body>();
    const auto away = [&] { return distance(duel.weapon().position2(), hand.position()); };
    duel.ring.steps(30);
    EXPECT_GT(away(), 5);
    EXPECT_LT(duel.stepsUntil([&] { return duel.weapon().get<HingeJoint>()->isEnabled(); }), 150);
    duel.ring.steps(5);
    EXPECT_LT(away(), 0.2f);
}

TEST(BouclierTest, TheButtonFillsOnlyWhenItIsHome) {
    WeaponDuel duel(22);
    const SkillButton& button = takeButtons(duel);
    duel.weapons[1]->alwaysDraw(1);
    duel.ring.steps(1);
    const auto isOut = [&] { return !duel.weapon().get<HingeJoint>()->isEnabled(); };
    for (int tries = 0; tries < 40 && !isOut(); ++tries) {  // the first kind is drawn before
        duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
        duel.push();
        duel.weapons[1]->TakeSkill();
        duel.ring.steps(2);
    }
    ASSERT_TRUE(isOut());
    EXPECT_FALSE(button.IsActiveState());
    EXPECT_FALSE(button.isCooling());
    duel.stepsUntil([&] { return !isOut(); });
    EXPECT_TRUE(button.IsActiveState());
    EXPECT_TRUE(button.isCooling());
}

TEST(BouclierTest, ANewRoundKeepsTheSkillThatWasDrawn) {
    WeaponDuel duel(22);
    duel.ring.steps(1);
    const bool rolls = duel.shows("arrow");
    for (int round = 0; round < 12; ++round) {
        duel.give(22);
        duel.ring.steps(1);
        EXPECT_EQ(duel.shows("arrow"), rolls);
        EXPECT_EQ(duel.shows("ring"), !rolls);
    }
}

TEST(BouclierTest, RollsForwardWithHimBehindIt) {
    WeaponDuel duel(22);
    use(duel, "arrow");
    const float start = duel.place(0);
    EXPECT_GT(duel.weapon().localScale().x, 1.5f);
    duel.ring.steps(50);
    EXPECT_GT(duel.place(0), start + 6);
    duel.ring.steps(40);
    EXPECT_EQ(duel.weapon().localScale().x, 1);
}

TEST(BouclierTest, HeIsStiffForFiftyStepsAndCanRollAgainAfterTwoHundred) {
    WeaponDuel duel(22);
    use(duel, "arrow");
    const Body& chest = *duel.ring.fighter().tranBodyUpper->get<Body>();
    EXPECT_TRUE(duel.shows("axle/bubble"));
    EXPECT_EQ(duel.stepsUntil([&] { return chest.constraints() == Freeze::none; }), 50);
    EXPECT_NEAR(duel.stepsUntil([&] { return !duel.shows("axle/bubble"); }), 17, 2)
        << "8 steps to grow, 50 to stay, 8 to shrink";
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 133, 2);
}

}  // namespace
