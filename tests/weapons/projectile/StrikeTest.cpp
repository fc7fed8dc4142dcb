#include "weapons/parts/DelayedStrike.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct StrikeTest : testing::Test {
    void use(int id) {
        duel.give(id);
        duel.untilReady();
        duel.useSkill();
    }
    Object& strike() const { return WeaponDuel::sentOut<Game::DelayedStrike>().at(0)->object(); }
    WeaponDuel duel;
    PlayerRoot& foe = duel.ring.fighter(1);
};

TEST_F(StrikeTest, LightningFallsWhereTheHeadWas) {
    use(40);
    EXPECT_LT(distance(strike().position2(), foe.tranHead->position2()), 0.2f);
    duel.ring.steps(45);
    EXPECT_EQ(foe.barre->Hp, 1);
    duel.ring.steps(10);
    EXPECT_LT(foe.barre->Hp, 0.9f);
}

TEST_F(StrikeTest, WhoHasLeftIsNotStruck) {
    use(40);
    foe.corpsDeAutreStick->teleportGroup({-4, 0});
    duel.ring.steps(80);
    EXPECT_EQ(foe.barre->Hp, 1);
}

TEST_F(StrikeTest, TheCloudOfFlourBurstsAfterASecond) {
    use(62);
    EXPECT_FALSE(duel.weapons[1]->isCooling()) << "it opens a step later";
    duel.ring.steps(1);
    foe.corpsDeAutreStick->teleportGroup(strike().position2() + Vec2(1, 0) - foe.tranBodyUpper->position2());
    duel.ring.steps(40);
    const float before = foe.barre->Hp;
    duel.ring.steps(15);
    EXPECT_LT(foe.barre->Hp, before - 0.1f);
    EXPECT_TRUE(foe.tranHead->find("face/floured")->isShown());
}

TEST_F(StrikeTest, BothLastASecondAndRestForFour) {
    for (const int id : {40, 62}) {
        use(id);
        duel.ring.steps(1);
        EXPECT_NEAR(duel.stepsUntil([&] { return !duel.weapons[1]->isUsingSkill(); }), 50, 2);
        EXPECT_NEAR(duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); }), 200, 2);
    }
}

TEST_F(StrikeTest, ALayerThatDoesNotExistIsIgnored) {
    use(40);
    Component& bolt = *strike().get<Game::DelayedStrike>();
    const int layer = strike().layer();
    for (const int sent : {-1, 32})
        bolt.classInfo().fields.findOperation("OnInit")->call(&bolt, std::array{Value(sent)});
    EXPECT_EQ(strike().layer(), layer);
}

TEST_F(StrikeTest, TheMotherFishComesWhereTheSmallOneEnded) {
    use(42);
    EXPECT_NEAR(duel.stepsUntil([] { return !WeaponDuel::sentOut<Game::DelayedStrike>().empty(); }), 150, 2);
    const Object& fish = *strike().find("fish");
    const Vec2 place = strike().position2();
    EXPECT_GT(place.x, duel.weapon().position().x + 2);
    EXPECT_NEAR(fish.position().y, place.y - 3, 0.3f);
    foe.corpsDeAutreStick->teleportGroup({place.x - duel.place(1), 0});
    foe.barre->Hp = 1;
    duel.ring.steps(245);
    EXPECT_EQ(foe.barre->Hp, 1) << "she is harmless while she rises";
    EXPECT_GT(fish.position().y, place.y + 6);
    duel.ring.steps(25);
    EXPECT_LT(foe.barre->Hp, 0.9f);
    duel.give(42);
    EXPECT_TRUE(WeaponDuel::sentOut<Game::DelayedStrike>().empty()) << "a new round";
}

}  // namespace
