#include "weapons/AllWeapons.h"
#include "weapons/effect/NearDuel.h"
#include "weapons/parts/AreaHit.h"
#include "weapons/parts/Volley.h"

#include <set>

namespace {

int outOf(const WeaponDuel& duel, const char* volley) {
    const std::vector<Ref<Object>>& things = duel.find(volley)->get<Game::Volley>()->things();
    return static_cast<int>(std::ranges::count_if(things, [](const auto& one) { return one->isShown(); }));
}

struct BananasTest : NearDuel {
    BananasTest() : NearDuel(19) {}
};

TEST_F(BananasTest, EachHurtsOnceAndFliesOn) {
    enemyAt(5);
    use();
    duel.ring.steps(50);
    EXPECT_NEAR(lost(), 2 * 0.12f * 0.5f, 1e-4f) << "each has hit a limb";
    EXPECT_GT(part("moon/flight").position().x, foe.tranHead->position().x + 2);
}

TEST_F(BananasTest, AShieldKeepsThemOff) {
    enemyAt(5);
    foe.objShield->show();
    use();
    duel.ring.steps(50);
    EXPECT_EQ(lost(), 0);
}

struct TrainTest : NearDuel {
    TrainTest() : NearDuel(17) {}
};

TEST_F(TrainTest, WaitsThenDrivesWhereHeAimedNeverUpsideDown) {
    use({-0.15f, 0.15f});
    const Object& engine = part("RedAnnihilatorEffect/engine");
    const Vec2 start = engine.position2();
    duel.ring.steps(39);
    EXPECT_EQ(engine.position2(), start);
    duel.ring.steps(51);
    const Vec2 way = engine.position2() - start;
    EXPECT_NEAR(way.length(), 10, 0.5f);
    EXPECT_NEAR(way.x, -way.y, 0.01f);
    const Vec2 chimney = engine.affine().direction({0, 1});
    EXPECT_GT(chimney.y, 0);
}

TEST(SummonersTest, TheTrolleyFliesWhereTheBellPoints) {
    WeaponDuel duel(55);
    duel.untilReady();
    duel.useSkill({0.15f, 0.15f});
    duel.ring.steps(100);
    const Vec2 way = duel.find("tea/SantaClaus")->position2() - duel.weapon().position2();
    EXPECT_GT(way.y, 5);
    EXPECT_GT(way.x, 5);
    EXPECT_TRUE(duel.shows("ribbon"));
}

TEST(SummonersTest, WhomTheTrolleyRunsOverHoldsACupUntilTheNextRound) {
    WeaponDuel duel(55);
    const Object& hand = *duel.ring.fighter(1).tranHandRight;
    duel.untilReady();
    duel.bringFoe(6);
    duel.useSkill();
    duel.stepsUntil([&] { return hand.find("cup") != nullptr; }, 150);
    ASSERT_TRUE(hand.find("cup"));
    duel.weapon().get<Game::NewWeaponBase>()->ResetWeapon();
    duel.ring.steps(2);
    EXPECT_FALSE(hand.find("cup"));
}

TEST(SummonersTest, AStickStraightUpPutsTheMittsOnTheLeft) {
    WeaponDuel duel(9);
    duel.untilReady();
    duel.useSkill({0, 0.25f});
    duel.ring.steps(5);
    EXPECT_LT(duel.find("JudgmentBoxingEffect/near")->position().x, duel.place(0) - 1);
}

TEST(SummonersTest, FiftyOneGlovesComeAndTheLastFlyOnAfterTheSkill) {
    WeaponDuel duel(59);
    duel.untilReady();
    duel.useSkill();
    std::set<const Object*> flying;
    int count = 0;
    for (int i = 0; i < 160; ++i, duel.ring.steps(1)) {
        for (const Ref<Object>& fist : duel.find("hail")->get<Game::Volley>()->things()) {
            if (!fist->isShown()) flying.erase(fist.get());
            else count += flying.insert(fist.get()).second;
        }
    }
    EXPECT_EQ(count, 51);
    EXPECT_FALSE(duel.weapons[1]->isUsingSkill());
    EXPECT_GT(flying.size(), 10u);
}

TEST(SummonersTest, TheHailOfGlovesWaitsWhileHeIsDisarmed) {
    WeaponDuel duel(59);
    duel.untilReady();
    duel.useSkill();
    duel.ring.steps(50);
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(10);
    EXPECT_GT(outOf(duel, "hail"), 10);
    duel.ring.steps(200);
    EXPECT_EQ(outOf(duel, "hail"), 0);
    duel.weapons[1]->ExitDisarm();
    duel.ring.steps(90);
    EXPECT_GT(outOf(duel, "hail"), 15);
}

TEST(SummonersTest, SevenRowsOfCandlesComeAndTheNextTimeTheFirstOneAtOnce) {
    WeaponDuel duel(24);
    duel.untilReady();
    duel.useSkill();
    EXPECT_NEAR(duel.stepsUntil([&] { return outOf(duel, "SpearEffect") == 5; }), 25, 1);
    int rows = 1;
    for (int i = 0; i < 380; ++i) {
        const int before = outOf(duel, "SpearEffect");
        duel.ring.steps(1);
        rows += outOf(duel, "SpearEffect") > before;
    }
    EXPECT_EQ(rows, 7);
    duel.useSkill();
    duel.ring.steps(1);
    EXPECT_EQ(outOf(duel, "SpearEffect"), 5);
}

TEST(SummonersTest, APencilThatFliesOffHurtsThreeTimesAsMuch) {
    WeaponDuel duel(4);
    duel.untilReady();
    duel.useSkill();
    const auto lostTo = [&](int steps) {
        duel.ring.steps(steps);
        const float before = duel.health(1);
        for (Game::AreaHit* hit : duel.find("BladeWhirlwindEffect/1")->allBelow<Game::AreaHit>())
            hit->triggerStay(*duel.ring.fighter(1).tranHead->get<Collider>());
        return before - duel.health(1);
    };
    const float circling = lostTo(145);
    EXPECT_GT(circling, 0);
    EXPECT_EQ(lostTo(2), 0) << "it spares him for a moment";
    EXPECT_NEAR(lostTo(8), 3 * circling, 1e-5f) << "but not in its flight";
}

TEST(SummonersTest, TheAccordionBlowsEnemiesAwayButNoPartOfTheMap) {
    WeaponDuel duel(13);
    duel.untilReady();
    duel.bringFoe(3);
    Body& balloon = duel.ring.addBox("sol", {duel.place(0) - 3, 4}, {0.5f, 0.5f}).add<Body>();
    balloon.setGravityScale(0);
    duel.useSkill();
    duel.ring.steps(100);
    EXPECT_GT(duel.place(1) - duel.place(0), 4);
    EXPECT_EQ(balloon.velocity(), Vec2());
}

TEST(SummonersTest, ASignThatWasLitStaysLitInTheNextRound) {
    for (const int id : {1, 2, 4, 9, 13, 16, 17, 19, 24, 25, 28, 30, 50, 55, 59}) {
        WeaponDuel duel(id);
        duel.untilReady();
        EXPECT_TRUE(duel.give(id).isCooling()) << id;
        EXPECT_TRUE(duel.shows("ready")) << id;
    }
}

TEST(SummonersTest, TheRibbonOutlastsARoundThatEndsDuringTheRide) {
    WeaponDuel duel(55);
    duel.untilReady();
    duel.useSkill();
    duel.give(55);
    EXPECT_FALSE(duel.find("tea")->isShown());
    EXPECT_TRUE(duel.shows("ribbon"));
}

TEST(SummonersTest, WhatHeHasCalledUpLeavesWhenHeFalls) {
    for (const int id : {1, 4, 9, 13, 16, 17, 19, 24, 25, 28, 30, 50, 51, 55, 59, 60}) {
        WeaponDuel duel(id);
        duel.untilReady();
        duel.useSkill({0.1f, 0.2f});
        duel.ring.steps(15);
        duel.ring.fighter().deadAnimation();
        for (const int steps : {2, 200}) {
            duel.ring.steps(steps);
            for (const Ref<Object>& part : duel.weapons[1]->partsElsewhere())
                EXPECT_TRUE(!part->isShown() || part->name() == "keeper") << id << " " << part->name();
        }
    }
}

// Whatever it has put beside him or into the world.
struct EveryWeaponTest : testing::TestWithParam<int> {
    size_t things() const { return duel.ring.fighter().object().childCount(); }
    WeaponDuel duel{8};
};

TEST_P(EveryWeaponTest, GoesWithAllThatItBrought) {
    const size_t before = things();
    duel.give(GetParam());
    duel.untilReady();
    duel.push();
    duel.letGo();
    duel.ring.steps(40);
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_EQ(things(), before);
}

INSTANTIATE_TEST_SUITE_P(Weapons, EveryWeaponTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
