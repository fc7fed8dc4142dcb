#include "match/state/TeamBattleManager.h"
#include "common/TestApp.h"
#include "common/neighbours/Unanswered.h"
#include "engine/store/Preferences.h"
#include "profile/config/Global.h"
#include "profile/economy/SkinManager.h"

#include <gmock/gmock.h>

#include <set>

using enum TeamBattlePlayerType;
using testing::ElementsAre;

namespace {

struct TeamBattleManagerTest : TestApp, testing::Test {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    std::vector<int> places() const {
        std::vector<int> all;
        for (const TeamPlayerData& it : teams.duelTeamPlayerDatas) all.push_back(it.uiPlayerIndex);
        return all;
    }
};

}  // namespace

TEST_F(TeamBattleManagerTest, HumansComeFirstAndSitOnlyOnce) {
    EXPECT_THAT(places(), ElementsAre(0, 1, 2, 3));
    EXPECT_FALSE(teams.OnlyOnePlayer());
    EXPECT_EQ(teams.SetPlayerType(3, Player1), 0);
    EXPECT_EQ(teams.uiTeamPlayerData(0).playerType, AI_Easy);
    EXPECT_THAT(places(), ElementsAre(3, 1, 0, 2));
    EXPECT_EQ(teams.SetPlayerType(3, None), -1);
    EXPECT_THAT(places(), ElementsAre(1, 0, 2)) << "player 2 alone is the first fighter";
    EXPECT_TRUE(teams.OnlyOnePlayer());
}

TEST_F(TeamBattleManagerTest, OneTeamCannotFight) {
    EXPECT_TRUE(teams.CheckGameStart());
    for (int place = 0; place < 4; ++place) teams.SetPlayerTeam(place, 2);
    EXPECT_FALSE(teams.CheckGameStart());
    EXPECT_EQ(the<Unanswered>().count("ShowNotices"), 1u);
}

TEST_F(TeamBattleManagerTest, RandomLooksDiffer) {
    for (int place = 0; place < 4; ++place) {
        teams.uiTeamPlayerData(place).suitData.ResetTempSuit();
        teams.SavePlayerData(place);
    }
    std::set<int> looks;
    for (const Suit& suit : teams.GetDuelSuitDatas()) looks.insert(suit.avatarIndex);
    EXPECT_EQ(looks.size(), 4u);
}

TEST_F(TeamBattleManagerTest, RandomLooksComeFromThePoolOfThePlace) {
    Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    using Skin::RandomSkinType;
    teams.SetPlayerType(2, Player2);
    ASSERT_THAT(places(), ElementsAre(0, 2, 1, 3));
    for (int place = 0; place < 4; ++place) {
        teams.uiTeamPlayerData(place).suitData.ResetTempSuit();
        teams.SavePlayerData(place);
    }
    const std::vector<int> all = skins.GetRandomSkin(RandomSkinType::TeamPlayerThree);
    ASSERT_GT(all.size(), 4u);
    for (const int id : all)
        if (id != all[2]) skins.SetRandomSkin(RandomSkinType::TeamPlayerThree, id, false);
    for (int draw = 0; draw < 10; ++draw) EXPECT_EQ(teams.GetDuelSuitDatas().at(1).avatarIndex, all[2]);
}

TEST_F(TeamBattleManagerTest, WeaponsWearTheColourOfTheirTeam) {
    for (int team = 0; team < 4; ++team) {
        const Color worn = Suit::GetSkinColor(TeamBattleManager::TransformColorIndex(team));
        const Color own = Global::ColorConfig::teamBattleColors[team];
        EXPECT_LE(std::max({std::abs(worn.r - own.r), std::abs(worn.g - own.g), std::abs(worn.b - own.b)}),
                  0.5f)
            << team;
    }
}

TEST(StoredTeamsTest, WhatWasStoredWrongBecomesATeamThatCanFight) {
    TestApp app;
    the<Preferences>().setText("TeamPlayerData1", R"({"uiPlayerIndex": 9, "playerType": 2, "teamID": 7})");
    the<Preferences>().setText("TeamPlayerData2", R"({"isActive": true, "playerType": -3, "teamID": -1})");
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    std::vector<std::pair<int, int>> fighters;
    for (const TeamPlayerData& it : teams.duelTeamPlayerDatas)
        fighters.emplace_back(it.uiPlayerIndex, it.teamID);
    EXPECT_THAT(fighters, ElementsAre(std::pair(0, 0), std::pair(1, 3), std::pair(3, 1)));
}
