#include "common/fights/Fight.h"
#include "common/fights/Ring.h"
#include "engine/object/World.h"
#include "match/arena/MapReset.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/Head.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/fighter/brace.h"
#include "match/round/GameBegin.h"

#include <gmock/gmock.h>

#include <set>

namespace {

void steps(ComputerDuel& duel, int count) {
    for (int i = 0; i < count; ++i) duel.step();
}

TEST(SoundRoundTest, WhatHitsHimWhileHeWaitsIsNotHeldAgainstHim) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8, 8, 8}, .fighters = 4}, ComputerDuel::Until::setUp);
    for (size_t i = 0; i < 4; ++i) duel.fighter(i).barre->TakeDamage(0.4f * static_cast<float>(i));
    while (duel.match().IsGameReadying) duel.step();
    duel.step();
    for (size_t i = 0; i < 4; ++i) EXPECT_EQ(duel.fighter(i).barre->Hp, 1);
}

TEST(SoundRoundTest, NoStateLastsIntoTheNextRound) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}});
    const PlayerRoot& fighter = duel.fighter(0);
    Game::brace(fighter, true);
    for (int type = 0; type < 6; ++type)
        fighter.abnormalState->EnterAbnormalState(static_cast<AbnormalType>(type), 60);
    steps(duel, 50);
    GameBegin::GetInstance()->ReEnter();
    Findings found;
    const FighterWatch watch(fighter, found);
    EXPECT_THAT(found.wrong, testing::IsEmpty());
    EXPECT_EQ(fighter.headRigibody->constraints(), Freeze::all) << "he hangs by his head all the same";
    EXPECT_FLOAT_EQ(fighter.headRigibody->mass(), 0.1f);
}

TEST(SoundRoundTest, WhoLookedToTheLeftBeginsWithHisArmsOn) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    steps(duel, 30);
    ASSERT_TRUE(duel.fighter(1).tranHead->get<Head>()->looksLeft());
    GameBegin::GetInstance()->ReEnter();
    Findings found;
    FighterWatch watch(duel.fighter(1), found);
    while (duel.match().IsGameReadying) {
        duel.step();
        watch.step(-1);
    }
    EXPECT_THAT(found.wrong, testing::IsEmpty());
}

TEST(SoundRoundTest, WhoIsFarOutsideIsOutWhateverIsSwitchedOn) {
    const ComputerDuel::Switches switches[] = {
        {}, {.noGravity = true}, {.rebound = true}, {.noDamage = true}};
    for (const ComputerDuel::Switches& on : switches) {
        ComputerDuel duel({.weapons = {8, 8}, .switches = on});
        for (const Vec2 far : {Vec2(-60, 20), Vec2(150, 20), Vec2(0, -60), Vec2(0, 120)}) {
            duel.fighter(1).corpsDeAutreStick->teleportGroup(far);
            steps(duel, 3);
            ASSERT_TRUE(duel.match().IsGameEnd) << far.x << ", " << far.y << " on map " << duel.match().map;
            EXPECT_TRUE(duel.fighter(0).object().isShown());
            duel.goOn();
            while (duel.match().IsGameReadying) duel.step();
        }
    }
}

TEST(SoundRoundTest, WhoIsCarriedOutWhileHeHasVanishedIsOutToo) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}});
    duel.fighter(1).abnormalState->EnterAbnormalState(AbnormalType::Nihility, 5);
    duel.fighter(1).object().move(Vec2(0, 80));
    steps(duel, 3);
    EXPECT_EQ(duel.match().GaucheVictory, 1);
}

TEST(SoundRoundTest, WhoIsBracedStandsFastAgainstHisOwnStickAndInTheAir) {
    Ring ring({});
    ring.steps(50);
    const Body& chest = *ring.fighter().tranBodyUpper->get<Body>();
    ring.fighter().corpsDeAutreStick->teleportGroup({0, 5});
    Game::brace(ring.fighter(), true);
    const Vec2 before = chest.position();
    ring.stick().pushed = {1, 0};
    ring.steps(150);
    EXPECT_LT(distance(chest.position(), before), 0.25f);
}

TEST(SoundRoundTest, RisingToastCarriesWhoIsBraced) {
    for (const float aside : {-0.9f, -0.3f, 0.2f, 0.8f}) {
        ComputerDuel duel({.map = 2, .weapons = {8, 8}, .levels = {0, 0}});
        for (const size_t i : {0, 1}) duel.fighter(i).playerDirection->AI = false;
        const Object& toast = *GameBegin::GetInstance()->objMap->object().find("left toast");
        const auto until = [&](auto is) {
            for (int i = 0; i < 1000 && !is(toast.get<Body>()->velocity().y); ++i) duel.step();
        };
        until([](float speed) { return speed < -1; });
        until([](float speed) { return speed > -0.1f; });
        const PlayerRoot& fighter = duel.fighter(0);
        Body& hips = *fighter.corpsDeAutreStick;
        const float sunk = toast.position().y;
        hips.teleportGroup(toast.position2() + Vec2(aside, 2) - hips.position());
        steps(duel, 30);
        Game::brace(fighter, true);
        float gap = 0, fastest = 0;
        for (int i = 0; i < 400 && toast.position().y < sunk + 4; ++i) {
            duel.step();
            gap = std::max(gap, widestGap(fighter));
        }
        EXPECT_GT(hips.position().y, toast.position().y) << "he sits on it";
        Game::brace(fighter, false);
        for (int i = 0; i < 20; ++i) {
            duel.step();
            fastest = std::max(fastest, velocityOf(fighter).length());
        }
        EXPECT_LT(gap, 0.3f);
        EXPECT_LT(fastest, 12) << "no faster than a jump";
    }
}

// The tool's own eyes: it draws from everything, and sees what is wrong.
TEST(FightTest, ItDrawsFromAllMapsAndWeaponsAndGoesOnInOneScene) {
    FightSettings settings;
    settings.fighters = 4;
    ComputerDuel duel(settings, ComputerDuel::Until::setUp);
    EXPECT_EQ(ComputerDuel::allWeapons().size(), 81u);
    std::set<int> maps, weapons;
    for (int round = 1; round <= 6; ++round) {
        ASSERT_EQ(duel.match().round, round);
        maps.insert(duel.match().map);
        for (size_t i = 0; i < 4; ++i) weapons.insert(duel.weapon(i));
        while (duel.match().IsGameReadying) duel.step();
        for (size_t i = 0; i < 4; ++i) duel.fighter(i).barre->SetHp(0);
        duel.step();
        duel.goOn();
    }
    EXPECT_GE(maps.size(), 3u);
    EXPECT_GT(weapons.size(), 12u) << "more than a new player owns";
}

TEST(FightTest, ARoundThatOutlastsItsTimeIsWrong) {
    FightSettings settings;
    settings.longest = 1;
    settings.rounds = 3;
    const std::vector<FightResult> rounds = fight(settings);
    ASSERT_EQ(rounds.size(), 1u);
    EXPECT_THAT(rounds[0].wrong, testing::Contains(testing::StartsWith("no end")));
}

}  // namespace
