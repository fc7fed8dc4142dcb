#include "match/weapons/WeaponDuel.h"

#include "weapons/projectile/JugglingStickBullet.h"

#include <gtest/gtest.h>

namespace {

struct JugglingStickTest : testing::Test {
    JugglingStickTest() { duel.ring.fighter(1).object().hide(); }
    static size_t eggs() { return WeaponDuel::sentOut<JugglingStickBullet>().size(); }
    WeaponDuel duel{76};
    const Object& second = *duel.ring.fighter().object().find("second");
};

TEST_F(JugglingStickTest, EggsComeDownToTheOtherHand) {
    size_t most = 0;
    for (int i = 0; i < 300; ++i) {
        duel.ring.steps(1);
        most = std::max(most, eggs());
    }
    EXPECT_GE(most, 1u);
    EXPECT_LE(most, 3u) << "all are caught";
}

TEST_F(JugglingStickTest, TheSecondPanIsThereDuringTheSkillOnly) {
    EXPECT_FALSE(second.isShown());
    duel.untilReady();
    duel.useSkill();
    EXPECT_TRUE(second.isShown());
    duel.ring.steps(60);
    EXPECT_GE(eggs(), 3u);
    duel.weapons[1]->OnDisarm();
    EXPECT_TRUE(second.isShown()) << "only the left hand is disarmed";
    duel.weapons[1]->ExitDisarm();
    EXPECT_TRUE(second.isShown());
    duel.ring.steps(150);
    EXPECT_FALSE(second.isShown());
    duel.weapons[1]->OnDisarm();
    duel.weapons[1]->ExitDisarm();
    EXPECT_FALSE(second.isShown());
}

TEST_F(JugglingStickTest, BothPansAreSeenWhicheverWayHeLooks) {
    const auto middleOf = [](const Object& pan) { return pan.toWorld(Vec2(1.15f, 0)).x; };
    for (const float side : {1.0f, -1.0f}) {
        duel.give(76);
        duel.untilReady();
        duel.useSkill({0.25f * side, 0});
        duel.ring.steps(50);
        float apart = 0;
        for (int step = 0; step < 100; ++step) {
            duel.ring.steps(1);
            apart += std::abs(middleOf(duel.weapon()) - middleOf(second)) / 100;
        }
        EXPECT_GT(apart, 0.8f) << side;  // a pan is hardly wider
    }
}

}  // namespace
