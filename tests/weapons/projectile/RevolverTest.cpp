#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

struct RevolverTest : testing::Test {
    RevolverTest() { duel.ring.fighter(1).object().hide(); }
    int loaded() const {
        int count = 0;
        for (const Object* staple : magazine->children()) count += staple->ownFlag();
        return count;
    }
    static size_t shots() { return WeaponDuel::sentOut<Game::StraightBullet>().size(); }
    WeaponDuel duel{26};
    const Object* magazine = duel.find("magazine");
};

TEST_F(RevolverTest, ShootsAllThatIsLoadedAndThenLoadsOneByOne) {
    EXPECT_EQ(loaded(), 0);
    duel.untilReady();
    EXPECT_EQ(loaded(), 5);
    duel.useSkill({0, 0.25f});
    EXPECT_EQ(shots(), 1u) << "the first at once";
    EXPECT_EQ(loaded(), 4);
    duel.ring.steps(102);
    EXPECT_EQ(shots(), 5u);
    EXPECT_EQ(loaded(), 0);
    duel.ring.steps(25);
    EXPECT_EQ(loaded(), 0) << "it was empty half a second after the last";
    duel.ring.steps(55);
    EXPECT_EQ(loaded(), 1);
    duel.ring.steps(50);
    EXPECT_EQ(loaded(), 2);
    duel.useSkill({0, 0.25f});
    duel.ring.steps(40);
    EXPECT_EQ(loaded(), 0) << "two were enough to begin";
}

TEST_F(RevolverTest, WhoLetsGoAgainFiresTheNextAtOnce) {
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    duel.useSkill({0, 0.25f});
    EXPECT_EQ(shots(), 2u);
}

TEST_F(RevolverTest, ANewRoundBeginsWithAFullOne) {
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    duel.give(26);
    EXPECT_EQ(shots(), 0u);
    EXPECT_EQ(loaded(), 0);
    duel.untilReady();
    EXPECT_EQ(loaded(), 5);
}

TEST_F(RevolverTest, WhoLetsGoWhenItIsEmptyWaitsAnewButOnlyOnce) {
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    duel.ring.steps(150);
    duel.useSkill({0, 0.25f});
    duel.ring.steps(18);
    duel.useSkill({0, 0.25f});
    EXPECT_NEAR(duel.stepsUntil([&] { return loaded() == 1; }), 30, 2);
}

}  // namespace
