#include "match/fighter/PlayerDirection.h"
#include "common/fights/Ring.h"
#include "match/effects/DestroyInTime.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

using Duel::DuelType;

namespace {

struct PlayerDirectionTest : testing::Test {
    Ring ring{{}};
    PlayerDirection& driver = *ring.fighter().playerDirection;
    Body& hips = *ring.fighter().corpsDeAutreStick;

    PlayerDirectionTest() { ring.steps(100); }
    // In how many of the next steps a full charge was used up.
    std::vector<int> chargesIn(int steps) {
        std::vector<int> fired;
        for (int i = 1; i <= steps; ++i) {
            const bool full = driver.AbilityControl == driver.jumpOrShieldTime - 1;
            ring.steps(1);
            if (full && driver.AbilityControl == 0) fired.push_back(i);
        }
        return fired;
    }
};

TEST_F(PlayerDirectionTest, OnlyAStickHeldFarUpOrDownCharges) {
    const std::pair<Vec2, bool> cases[] = {{{0, 1}, true},  {{0.6f, 0.8f}, true}, {{0.8f, 0.6f}, false},
                                           {{1, 0}, false}, {{0.1f, -1}, true},   {{0.3f, -1}, false},
                                           {{0, -1}, true}};
    for (const auto& [stick, charges] : cases) {
        ring.stick().pushed = stick;
        ring.steps(3);
        EXPECT_EQ(driver.AbilityControl > 0, charges) << stick.x << ", " << stick.y;
        ring.stick().pushed = {};
        ring.steps(1);
        EXPECT_EQ(driver.AbilityControl, 0) << "letting go throws the charge away";
    }
}

TEST_F(PlayerDirectionTest, InTheAirTwoMoreJumpsFireBeforeTheGroundIsForgotten) {
    hips.teleportGroup({0, 30});
    ring.steps(1);
    driver.ColTime = 100;
    ring.stick().pushed = {0, 1};
    EXPECT_EQ(chargesIn(100), (std::vector{30, 60}));
    EXPECT_GT(driver.direction.y, 0);
    ring.steps(2);
    EXPECT_EQ(driver.direction.y, 0) << "he can no longer pull upwards";
}

TEST(JumpTest, FromStandingAStickHeldUpGivesThreeJumps) {
    for (const int weapon : {0, 8, 78, 2})
        for (int waited = 60; waited < 100; waited += 4) {
            WeaponDuel duel(weapon);
            const PlayerDirection& driver = *duel.ring.fighter().playerDirection;
            duel.ring.steps(waited);
            std::vector<int> jumps;
            float soles = 0;  // at the first one
            for (int step = 1; step <= 100; ++step) {
                const bool full = driver.AbilityControl == driver.jumpOrShieldTime - 1;
                if (jumps.empty()) soles = heightOfSoles(duel.ring.fighter());
                duel.push({0, 1});
                if (full && driver.AbilityControl == 0) jumps.push_back(step);
            }
            const bool leansOnIt = weapon == 2;
            EXPECT_TRUE(soles < 0.08f || leansOnIt)
                << soles << " with weapon " << weapon << " after " << waited;
            EXPECT_EQ(jumps, (std::vector{30, 60, 90})) << "weapon " << weapon << " after " << waited;
        }
}

TEST_F(PlayerDirectionTest, TheShieldComesHoldsAndGoesAndThenRests) {
    const Object& shield = *driver.Shield;
    ring.stick().pushed = {0, -1};
    ring.steps(29);
    EXPECT_FALSE(shield.isShown());
    ring.steps(1);
    EXPECT_TRUE(shield.isShown());
    EXPECT_LT(distance(shield.position2(), hips.position()), 0.1f);
    const Vec2 held = hips.position();
    ring.stick().pushed = {1, 0};
    ring.steps(8);
    EXPECT_LT(distance(hips.position(), held), 0.3f) << "he does not get away at once";
    ring.stick().pushed = {0, -1};
    ring.steps(driver.GetDestroyInTime()->timeToDesactive);
    EXPECT_FALSE(shield.isShown());
    int hidden = 0;
    for (; !shield.isShown() && hidden < 500; ++hidden) ring.steps(1);
    EXPECT_NEAR(hidden + 8 + 60, 350, 32) << "7 s must pass before the next one";
}

TEST(ShieldTest, WhoKeepsTheStickDownGetsTheNextOneToo) {
    for (int walked = 0; walked < 32; ++walked) {
        Ring ring({});
        PlayerDirection& driver = *ring.fighter().playerDirection;
        ring.steps(100);
        ring.stick().pushed = {1, 0};
        ring.steps(walked);
        ring.stick().pushed = {0, -1};
        int shields = 0;
        for (int i = 0; i < 420; ++i) {
            const bool was = driver.Shield->isShown();
            ring.steps(1);
            shields += driver.Shield->isShown() && !was;
        }
        EXPECT_EQ(shields, 2) << "after " << walked << " steps to the side";
    }
}

TEST_F(PlayerDirectionTest, ANumbArmSteersAgainOnTheEleventhStep) {
    driver.stunBras = 40;
    int steps = 0;
    do {
        driver.ability = 0;  // steering sets it back
        ring.steps(1);
        ++steps;
    } while (driver.ability == 0);
    EXPECT_EQ(steps, 11);
}

TEST_F(PlayerDirectionTest, WhileDizzyOnlyTheShieldGoesOnResting) {
    driver.TakeShiled();
    driver.isDizzy = true;
    driver.ColTime = 50;
    ring.stick().pushed = {0, 1};
    ring.steps(20);
    EXPECT_EQ(driver.AbilityControl, 0);
    EXPECT_GE(driver.ColTime, 50);
}

TEST_F(PlayerDirectionTest, EachDuelTypeKnowsWhoseStickIsWhose) {
    struct Case {
        DuelType type;
        int humans;  // in a team battle
        int fighter;
        bool leftUser, left;
    };
    using enum DuelType;
    const Case cases[] = {
        {One, 0, 0, true, true},        {One, 0, 0, false, false},       {Rank, 0, 0, false, false},
        {Two, 0, 0, false, true},       {Two, 0, 1, true, false},        {TeamBattle, 1, 0, false, false},
        {TeamBattle, 1, 0, true, true}, {TeamBattle, 2, 0, false, true}, {TeamBattle, 2, 1, true, false}};
    GameManager& match = *GameManager::Instance();
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    for (const Case& c : cases) {
        match.duelType = c.type;
        match.LeftUser = c.leftUser;
        team.assign(3, {.isActive = true, .playerType = TeamBattlePlayerType::AI_Easy});
        for (int i = 0; i < c.humans; ++i)
            team[static_cast<size_t>(i)].playerType =
                i ? TeamBattlePlayerType::Player2 : TeamBattlePlayerType::Player1;
        driver.playerIndex = c.fighter;
        driver.OnInit(ring.fighter().aiLogic);
        EXPECT_EQ(driver.ControllerByLeft(), c.left) << "type " << static_cast<int>(c.type) << ", fighter "
                                                     << c.fighter << ", " << c.humans << " humans";
        EXPECT_FALSE(driver.AI);
    }
}

TEST_F(PlayerDirectionTest, TheComputerWeighsWhatItDoesByItsLevel) {
    struct Weights {
        int level, seek, wander, shield, jump, nothing, release;
    };
    for (const Weights& w : {Weights{1, 16, 24, 1, 2, 32, 15},
                             {3, 38, 18, 1, 6, 24, 15},
                             {5, 60, 12, 1, 10, 16, 40},
                             {7, 82, 6, 24, 14, 8, 64},
                             {9, 104, 0, 30, 18, 0, 96}}) {
        driver.SetAIData(w.level);
        driver.OriginalAILogic();
        EXPECT_EQ(driver.R_Cherche, w.seek);
        EXPECT_EQ(driver.R_Random, w.wander);
        EXPECT_EQ(driver.R_Shield, w.shield);
        EXPECT_EQ(driver.R_Jump, w.jump);
        EXPECT_EQ(driver.R_Rienfaire, w.nothing);
        EXPECT_EQ(driver.R_Ability, w.release);
    }
}

TEST_F(PlayerDirectionTest, AComputerWhoGetsANewLevelStillDrawsTwiceASecond) {
    driver.SetAIData(2);
    ring.steps(12);
    driver.SetAIData(6);
    constexpr float undrawn = 0.5f;  // a draw makes it 0 or 1
    int draws = 0;
    for (int i = 0; i < 110; ++i) {
        driver.PauseCherche = undrawn;
        ring.steps(1);
        draws += driver.PauseCherche != undrawn;
    }
    EXPECT_EQ(draws, 4);
}

TEST_F(PlayerDirectionTest, TheComputerDrawsAnewWhileHeChargesAShield) {
    driver.SetAIData(9);
    int downs = 0;
    for (int i = 0; i < 100; ++i) {
        driver.Devy = -30;
        driver.AbilityControl = 10;
        driver.OriginalAILogic();
        downs += driver.Devy < -1 && driver.PauseCherche > 0;
    }
    EXPECT_NEAR(downs, 20, 12) << "30 of 152 draws";
}

TEST(TeamLayersTest, TeamMatesShareTheLayersOfTheFirstOfThem) {
    Ring ring({.fighters = std::vector<std::string>(3, "Prefabs/Fighter/Armed")});
    const auto layers = [&](size_t fighter) {
        const Object& root = ring.fighter(fighter).object();
        return std::pair(root.find("head")->layer(), root.find("bat")->layer());
    };
    EXPECT_EQ(layers(0), std::pair(8, 9));
    EXPECT_EQ(layers(1), std::pair(11, 12));
    EXPECT_EQ(layers(2), std::pair(24, 25));

    GameManager::Instance()->duelType = DuelType::TeamBattle;
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    team.assign(3, {.isActive = true, .playerType = TeamBattlePlayerType::AI_Easy});
    team[1].teamID = 1;
    for (const size_t i : {0, 1, 2}) ring.fighter(i).playerDirection->OnInit(ring.fighter(i).aiLogic);
    EXPECT_EQ(layers(0), std::pair(8, 9));
    EXPECT_EQ(layers(1), std::pair(11, 12));
    EXPECT_EQ(layers(2), std::pair(8, 9));
}

}  // namespace
