#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(FrisbeeTest, TheGunAimsAtThePlaneAndShootsAfterTwoSeconds) {
    WeaponDuel duel(12);
    duel.ring.fighter(1).object().hide();
    duel.untilReady();
    duel.useSkill();
    EXPECT_FALSE(duel.shows("plane"));
    EXPECT_TRUE(duel.shows("popper"));
    const auto corks = [] { return WeaponDuel::sentOut<Game::StraightBullet>(); };
    const Object& plane = *duel.find("thrown");
    const auto way = [&] { return (plane.position2() - duel.weapon().position2()).normalized(); };
    duel.ring.steps(99);
    EXPECT_TRUE(corks().empty());
    EXPECT_GT(dot(duel.weapon().find("popper")->right(), way()), 0.99f);
    for (const float side : {-0.25f, 0.25f, -0.25f}) duel.push({side, 0});
    ASSERT_EQ(corks().size(), 2u);
    EXPECT_GT(dot(corks().front()->direction(), way()), 0.99f) << "he has turned round as they left";
    duel.ring.steps(150);
    EXPECT_TRUE(duel.shows("plane")) << "after five seconds";
    EXPECT_FALSE(plane.isShown());
}

TEST(FrisbeeTest, ThePlanePassesHimSoThatTheCorksFindHim) {
    WeaponDuel duel(12);
    duel.untilReady();
    duel.bringFoe(6);
    duel.useSkill();
    duel.ring.steps(160);
    EXPECT_GT(duel.find("thrown")->position().x, duel.place(1) + 2);
    EXPECT_LT(duel.health(1), 1);
}

TEST(FrisbeeTest, SixVolleysOfTheSameTwoCorks) {
    WeaponDuel duel(12);
    duel.ring.fighter(1).object().hide();
    const Object& cork = *duel.find("upper cork");
    const size_t things = the<World>().roots().size();
    duel.untilReady();
    duel.useSkill();
    int volleys = 0;
    for (int i = 0; i < 300; ++i) {
        const bool wasOut = cork.isShown();
        duel.ring.steps(1);
        volleys += !wasOut && cork.isShown();
    }
    EXPECT_EQ(volleys, 6);
    EXPECT_EQ(the<World>().roots().size(), things);
}

}  // namespace
