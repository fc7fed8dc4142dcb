#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct RasenganTest : testing::Test {
    RasenganTest() { duel.ring.steps(252); }
    WeaponDuel duel{57};
    PlayerRoot& own = duel.ring.fighter();
    PlayerRoot& foe = duel.ring.fighter(1);
};

TEST_F(RasenganTest, DragsHimAlongAndWindsUpWhomItMeets) {
    EXPECT_NEAR(duel.weapon().localScale().x, 1.4f, 1e-3f);
    const float start = own.corpsDeAutreStick->position().x;
    duel.useSkill();
    EXPECT_LT(duel.stepsUntil([&] { return foe.barre->Hp < 1; }), 150);
    EXPECT_NEAR(foe.barre->Hp, 0.8f, 0.03f) << "once";
    EXPECT_GT(own.corpsDeAutreStick->position().x, start + 6);
    EXPECT_LT(duel.weapon().localScale().x, 0.5f);
    const Object& wool = *foe.object().find("wound");
    EXPECT_TRUE(wool.isShown());
    const float before = foe.corpsDeAutreStick->rotation();
    duel.ring.steps(45);
    EXPECT_GT(std::abs(foe.corpsDeAutreStick->rotation() - before), 360);
    duel.ring.steps(10);
    EXPECT_FALSE(wool.isShown());
}

TEST_F(RasenganTest, MeetingNobodyItEndsByItself) {
    foe.object().hide();
    duel.useSkill({0, 0.25f});
    duel.ring.steps(155);
    EXPECT_LT(duel.weapon().localScale().x, 0.5f);
    EXPECT_LT(widestGap(own), 0.3f);
}

}  // namespace
