#include "match/fighter/barre.h"
#include "common/fights/Ring.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

#include <gtest/gtest.h>

namespace {

struct BarreTest : testing::Test {
    Ring ring{{.fighters = std::vector<std::string>(3, "Prefabs/Fighter")}};
    GameManager& match = *GameManager::Instance();
    barre& health = *ring.fighter(0).barre;

    GameEndCtrl& end() { return *GameEndCtrl::of(*ring.fighter(0).gamingPlayerManager); }
};

TEST_F(BarreTest, ArmourAndTheRoundsSettingsScaleDamage) {
    health.TakeDamage(0.2f);
    EXPECT_FLOAT_EQ(health.Hp, 0.8f);
    health.SetPercentageDamage(0.4f);
    match.damageMultiplier = 2;
    health.TakeDamage(0.2f);
    EXPECT_FLOAT_EQ(health.Hp, 0.64f);
    health.TakeHealing(1);
    EXPECT_FLOAT_EQ(health.Hp, 1.64f) << "more than full is allowed";
}

TEST_F(BarreTest, EqualHitsThatAddUpToAFullBarLeaveNothing) {
    for (int hits = 1; hits <= 60; ++hits) {
        health.Hp = 1;
        for (int hit = 0; hit < hits; ++hit) health.TakeDamage(1.0f / static_cast<float>(hits));
        EXPECT_LE(health.Hp, 0) << hits;
    }
}

TEST_F(BarreTest, TheBarIsSeenForAWhileAfterEachChange) {
    const Object& bar = health.TexteVert->object();
    ring.steps(150);
    EXPECT_FALSE(bar.isShown());
    health.TakeDamage(0.25f);
    ring.steps(1);
    EXPECT_TRUE(bar.isShown());
    EXPECT_FLOAT_EQ(health.TexteVert->size.x, 0.75f);
    ring.steps(98);
    EXPECT_TRUE(bar.isShown());
    ring.steps(1);
    EXPECT_FALSE(bar.isShown());
}

TEST_F(BarreTest, BarsOfFightersWhoStandTogetherDontCoverEachOther) {
    constexpr float length = 1.8f, height = 0.28f;
    for (size_t i : {0, 1, 2}) {
        ring.fighter(i).SetPlayerPosition({});
        ring.fighter(i).barre->TakeDamage(0.1f);
    }
    ring.steps(60);
    for (size_t i : {0, 1, 2})
        for (size_t j = 0; j < i; ++j) {
            const Vec2 apart = ring.fighter(i).barre->TexteRouge->object().position2() -
                               ring.fighter(j).barre->TexteRouge->object().position2();
            EXPECT_TRUE(std::abs(apart.x) > length || std::abs(apart.y) > height)
                << i << " and " << j << ": " << apart.x << ", " << apart.y;
        }
}

TEST_F(BarreTest, BarsOfTwoWhoWrestleKeepTheirSides) {
    const auto side = [&] {
        return ring.fighter(1).barre->object().position2().x - ring.fighter(0).barre->object().position2().x;
    };
    const auto stand = [&](float first, float second) {
        for (int step = 0; step < 60; ++step) {
            ring.fighter(0).SetPlayerPosition({first, 0});
            ring.fighter(1).SetPlayerPosition({second, 0});
            for (size_t i : {0, 1}) ring.fighter(i).barre->TakeDamage(0.001f);
            ring.steps(1);
        }
    };
    stand(-0.3f, 0.3f);
    EXPECT_GT(side(), 1.8f);
    stand(0.3f, -0.3f);
    EXPECT_GT(side(), 1.8f);
    stand(3, -3);
    EXPECT_LT(side(), -1.8f) << "each is still over its own fighter";
}

TEST_F(BarreTest, ScoresOverFightersWhoStandTogetherDontCoverEachOther) {
    constexpr float digit = 0.8f;
    match.duelType = Duel::DuelType::TeamBattle;
    for (size_t i : {0, 1, 2}) ring.fighter(i).SetPlayerPosition({});
    ring.steps(60);
    for (size_t i : {0, 1, 2})
        for (size_t j = 0; j < i; ++j) {
            const Vec2 apart =
                ring.fighter(i).barre->object().position2() - ring.fighter(j).barre->object().position2();
            EXPECT_TRUE(std::abs(apart.x) > digit || std::abs(apart.y) > digit)
                << i << " and " << j << ": " << apart.x << ", " << apart.y;
        }
}

TEST_F(BarreTest, TheFirstDeathEndsTheRoundAndNoSecondOne) {
    match.IsGameReadying = true;
    health.TakeDamage(2);
    ring.steps(1);
    EXPECT_FALSE(match.IsGameEnd) << "nobody dies while the round is set up";
    match.IsGameReadying = false;
    ring.fighter(1).barre->TakeDamage(2);
    ring.steps(3);
    EXPECT_TRUE(match.IsGameEnd);
    EXPECT_FALSE(match.isLeftWin);
    EXPECT_EQ(match.GaucheVictory, 0);
    EXPECT_EQ(match.DroiteVictory, 1);
    EXPECT_EQ(health.Hp, 0);
    EXPECT_FALSE(ring.fighter(0).object().isShown());
    EXPECT_TRUE(ring.fighter(1).object().isShown());
}

TEST_F(BarreTest, InATeamBattleTheRoundEndsWithTheLastOfATeam) {
    match.duelType = Duel::DuelType::TeamBattle;
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    teams.duelTeamPlayerDatas.assign(3, {.isActive = true});
    teams.duelTeamPlayerDatas[2].teamID = 1;
    end().InitSurvivePlayer();
    health.TakeDamage(1);
    ring.steps(2);
    EXPECT_EQ(end().survivePlayers, (std::vector{1, 2}));
    EXPECT_FALSE(match.IsGameEnd);
    ring.fighter(1).barre->TakeDamage(1);
    ring.steps(1);
    EXPECT_TRUE(match.IsGameEnd);
    EXPECT_EQ(teams.victoryTeamID, 1);
    EXPECT_EQ(teams.teamBattleVictory, (std::array{0, 0, 1, 0}));
}

}  // namespace
