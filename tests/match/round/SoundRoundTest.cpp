#include "common/AllMaps.h"
#include "common/fights/Fight.h"
#include "common/fights/Ring.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/arena/MapReset.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/Head.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/fighter/brace.h"
#include "match/round/GameBegin.h"
#include "match/weapons/NewWeaponBase.h"
#include "weapons/AllWeapons.h"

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

TEST(SoundRoundTest, WhoVanishesBeforeGoComesBackAboveTheFloor) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}}, ComputerDuel::Until::setUp);
    const PlayerRoot& fighter = duel.fighter(0);
    steps(duel, 90);
    ASSERT_TRUE(duel.match().IsGameReadying);
    fighter.abnormalState->EnterAbnormalState(AbnormalType::Nihility, 3);
    steps(duel, 160);
    EXPECT_GT(fighter.corpsDeAutreStick->position().y, 3.262f);
    EXPECT_EQ(fighter.headRigibody->constraints(), Freeze::none);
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

// Some triggers paralyse him without a state.
TEST(SoundRoundTest, ANewRoundEndsAParalysisWithItsTime) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}});
    PlayerRoot& fighter = duel.fighter(0);
    fighter.OnPalsy(60);
    GameBegin::GetInstance()->ReEnter();
    EXPECT_EQ(fighter.corpsDeAutreStick->constraints(), Freeze::all);
    while (duel.match().IsGameReadying) duel.step();
    fighter.OnPalsy(0.2f);
    EXPECT_EQ(fighter.corpsDeAutreStick->constraints(), Freeze::rotation) << "a new one can begin";
    steps(duel, 15);
    EXPECT_EQ(fighter.corpsDeAutreStick->constraints(), Freeze::none);
}

// When it ends, his weapon may be put away, or he may be out of sight or out of the round.
TEST(SoundRoundTest, AParalysisLeavesNothingStiffWhateverBefallsHimMeanwhile) {
    constexpr int straw = 47;  // with a bubble that never turns
    const struct {
        const char* what;
        void (*happens)(PlayerRoot& fighter);
    } cases[] = {
        {"is disarmed",
         [](PlayerRoot& f) { f.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 0.4f); }},
        {"vanishes",
         [](PlayerRoot& f) { f.abnormalState->EnterAbnormalState(AbnormalType::Nihility, 0.4f); }},
        {"falls", [](PlayerRoot& f) { f.barre->SetHp(0); }},
    };
    ComputerDuel duel({.map = 1, .weapons = {straw, 8}, .levels = {0, 0}});
    PlayerRoot& fighter = duel.fighter(0);
    for (const auto& [what, happens] : cases) {
        fighter.OnPalsy(0.2f);
        happens(fighter);
        steps(duel, 25);
        if (duel.match().IsGameEnd) duel.goOn();
        while (duel.match().IsGameReadying) duel.step();
        for (const Body* body : fighter.object().allBelow<Body>(Hidden::include)) {
            const std::string& part = body->object().name();
            EXPECT_EQ(body->constraints(), part == "bubble" ? Freeze::rotation : Freeze::none)
                << part << " of one who " << what;
        }
    }
}

// Nothing ends his skill before the weapons are handed out again.
TEST(SoundRoundTest, WhoWasAGiantBeginsInHisUsualPose) {
    constexpr int giant = 52;
    ComputerDuel duel({.map = 1, .weapons = {giant, 8}, .levels = {9, 1}, .switches = {.noDamage = true}},
                      ComputerDuel::Until::setUp);
    const PlayerRoot& fighter = duel.fighter(0);
    GameBegin::GetInstance()->ReEnter();
    std::vector<Vec2> usual;
    for (const Ref<Collider>& part : fighter.GetColliderList()) usual.push_back(part->body()->position());
    const auto& weapon = *fighter.object().getBelow<Game::NewWeaponBase>();
    for (int i = 0; i < 1500 && !weapon.isUsingSkill(); ++i) duel.step();
    steps(duel, 75);
    ASSERT_TRUE(weapon.isUsingSkill());
    GameBegin::GetInstance()->ReEnter();
    for (size_t i = 0; i < usual.size(); ++i) {
        const Collider& part = *fighter.GetColliderList()[i];
        EXPECT_LT(distance(part.object().position2(), usual[i]), 0.01f) << part.object().name();
    }
}

TEST(SoundRoundTest, OnEveryMapFourBeginOutOfEachOthersReachAndBelowTheBanner) {
    const ComputerDuel duel({.map = 1, .weapons = {8, 8, 8, 8}, .fighters = 4}, ComputerDuel::Until::setUp);
    const auto place = [&](size_t i) { return duel.fighter(i).corpsDeAutreStick->object().position2(); };
    for (const int id : ComputerDuel::allMaps()) {
        Object& map = *instantiate(resources().prefab(fmt::format("Prefabs/Map/Map_{}", id)));
        map.get<MapReset>()->SetCustomPosition(duel.fighter(0).gamingPlayerManager->playerRoots);
        for (size_t i = 0; i < 4; ++i) {
            EXPECT_LT(place(i).y - map.position().y, 8) << "above the floor of map " << id;
            for (size_t other = 0; other < i; ++other)
                EXPECT_GT(distance(place(i), place(other)), 4.5f) << "map " << id;
        }
        // So they begin looking to the middle.
        EXPECT_TRUE(place(0).x < place(1).x && place(2).x < place(3).x) << "map " << id;
        map.destroy();
    }
}

TEST(SoundRoundTest, TwoMapsHaveNoWalls) {
    for (const int id : allMaps()) {
        const ComputerDuel duel({.map = id, .weapons = {8, 8}}, ComputerDuel::Until::setUp);
        for (const char* barrier : {"left barrier", "right barrier"})
            EXPECT_EQ(the<World>().find(barrier) != nullptr, id != 20 && id != 30) << barrier << ", " << id;
    }
}

TEST(SoundRoundTest, EachRoundBeginsWithALookAtTheOther) {
    const ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}}, ComputerDuel::Until::setUp);
    const auto looksLeft = [&](size_t i) { return duel.fighter(i).tranHead->get<Head>()->looksLeft(); };
    for (int round = 1; round < 3; ++round) {
        EXPECT_TRUE(!looksLeft(0) && looksLeft(1)) << round;
        for (const size_t i : {0, 1}) duel.fighter(i).tranHead->get<Head>()->SetHeadRotate(i == 1);
        GameBegin::GetInstance()->ReEnter();
    }
}

TEST(SoundRoundTest, WhoLookedToTheLeftBeginsWithHisArmsOn) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    steps(duel, 30);
    ASSERT_TRUE(duel.fighter(1).tranHead->get<Head>()->looksLeft());
    GameBegin::GetInstance()->ReEnter();
    EXPECT_LT(widestGap(duel.fighter(1)), 0.05f) << "before a step could draw them on";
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
        for (const size_t i : {0, 1})
            duel.fighter(i).playerDirection->letSteer(duel.fighter(i).object().add<ToolStick>());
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
    EXPECT_EQ(ComputerDuel::allWeapons(), allWeapons()) << "none is switched off";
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
