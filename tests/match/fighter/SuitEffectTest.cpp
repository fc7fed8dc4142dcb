// What some suits show on the body: steam, drops, a glow.
#include "common/fights/Ring.h"
#include "engine/draw/Particles.h"
#include "match/fighter/BaseAbnormalState.h"
#include "profile/config/Suit.h"

#include <gtest/gtest.h>

namespace {

constexpr int teapot = 9, knight = 46, soapGhost = 70;

struct SuitEffectTest : testing::Test {
    Ring ring{{}};
    PlayerRoot& fighter = ring.fighter();

    void wear(int suit) {
        fighter.refresh({suit, suit, 0});
        ring.steps(1);
    }
    std::vector<Particles*> on(size_t slot) { return fighter.parts[slot]->object().allBelow<Particles>(); }
};

TEST_F(SuitEffectTest, TheyHangWhereTheTableSaysAndGoWithTheSuit) {
    wear(soapGhost);
    ASSERT_EQ(on(10).size(), 1u);
    ASSERT_EQ(on(11).size(), 1u);
    EXPECT_EQ(on(11)[0]->object().localPosition(), Vec3(-0.5f, -0.3f, 0));

    const Ref<Particles> bubbles = on(10)[0];
    wear(soapGhost);
    EXPECT_TRUE(bubbles) << "the same suit again changes nothing";
    wear(teapot);
    EXPECT_FALSE(bubbles);
    EXPECT_EQ(on(10).size(), 1u);
    EXPECT_TRUE(on(11).empty());
    wear(knight);
    EXPECT_TRUE(on(10).empty());
}

TEST_F(SuitEffectTest, TheyVanishWithHim) {
    wear(teapot);
    const Particles& steam = *on(10).at(0);
    fighter.abnormalState->EnterAbnormalState(AbnormalType::Nihility, 1);
    ring.steps(40);
    EXPECT_TRUE(steam.isStopped());
    ring.steps(20);
    EXPECT_FALSE(steam.isStopped());
}

}  // namespace
