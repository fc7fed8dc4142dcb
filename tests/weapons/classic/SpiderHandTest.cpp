#include "match/weapons/WeaponDuel.h"

#include "weapons/parts/StraightBullet.h"

#include <gtest/gtest.h>

namespace {

TEST(SpiderHandTest, WrapsUpWhomItMeetsForASecond) {
    WeaponDuel duel(36);
    duel.bringFoe(6);
    const PlayerRoot& foe = duel.ring.fighter(1);
    const auto isWrapped = [&] { return foe.corpsDeAutreStick->constraints() == Freeze::rotation; };
    duel.untilReady();
    duel.useSkill();
    EXPECT_LT(duel.stepsUntil(isWrapped, 200), 40);
    EXPECT_TRUE(foe.tranHead->find("parcel")->isShown());
    EXPECT_EQ(duel.health(1), 1) << "which hurts nobody";
    EXPECT_NEAR(duel.stepsUntil([&] { return !isWrapped(); }), 50, 3);
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(foe.tranHead->find("parcel"));
}

TEST(SpiderHandTest, TheStickSteersTheStrip) {
    WeaponDuel duel(36);
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    const Body& strip = *duel.find("strip")->get<Body>();
    for (int step = 0; step < 20; ++step) duel.push({-0.25f, 0});
    EXPECT_LT(strip.velocity().x, -5);
}

TEST(SpiderHandTest, AnotherWeaponFreesWhomItHasWrappedUp) {
    WeaponDuel duel(36);
    duel.bringFoe(6);
    const Body& hips = *duel.ring.fighter(1).corpsDeAutreStick;
    duel.untilReady();
    duel.useSkill();
    ASSERT_LT(duel.stepsUntil([&] { return hips.constraints() == Freeze::rotation; }, 40), 40);
    duel.give(8);
    EXPECT_EQ(hips.constraints(), Freeze::none);
}

TEST(SpiderHandTest, DrawsHimToAWallAndCastsAgainAtOnceIfHeHasAskedMeanwhile) {
    for (const bool asks : {false, true}) {
        WeaponDuel duel(36);
        const float start = duel.place(0);
        duel.ring.addBox("mur", {start + 9, 3}, {1, 6});
        duel.untilReady();
        duel.useSkill();
        if (asks) duel.weapons[1]->TakeSkill();
        EXPECT_LT(duel.stepsUntil([&] { return !duel.shows("tape"); }), 150);
        EXPECT_GT(duel.place(0), start + 4);
        duel.ring.steps(1);
        EXPECT_EQ(duel.shows("tape"), asks);
    }
}

TEST(SpiderHandTest, ShortPiecesBeginAfterThreeSecondsAndKeepTheirBeatInANewRound) {
    WeaponDuel duel;
    duel.give(36, 2);
    const auto pieces = [] { return WeaponDuel::sentOut<Game::StraightBullet>(); };
    duel.ring.steps(100);
    duel.give(36, 2);
    EXPECT_NEAR(duel.stepsUntil([&] { return !pieces().empty(); }), 50, 1);
    EXPECT_EQ(duel.weapon(2).layer(), 19);
    EXPECT_EQ(pieces().at(0)->object().layer(), 12);
}

}  // namespace
