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
    const auto corks = [] { return WeaponDuel::sentOut<Game::StraightBullet>().size(); };
    duel.ring.steps(99);
    EXPECT_EQ(corks(), 0u);
    duel.ring.steps(3);
    EXPECT_EQ(corks(), 2u);
    const Object& plane = *duel.find("thrown");
    const Vec2 way = (plane.position2() - duel.weapon().position2()).normalized();
    EXPECT_GT(dot(duel.weapon().find("popper")->right(), way), 0.99f);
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
