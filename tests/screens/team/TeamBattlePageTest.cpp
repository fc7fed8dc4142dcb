#include "engine/store/Preferences.h"
#include "match/state/TeamBattleManager.h"
#include "screens/ModeTest.h"
#include "screens/collections/PackItem.h"

#include <set>

using enum TeamBattlePlayerType;

namespace {

struct TeamBattlePageTest : ModeTest {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    const std::string page = "Canvas/TeamBattlePage/", safe = page + "safe/";

    void seat(const std::string& place, TeamBattlePlayerType type) {
        const std::string menu = safe + place + "/choices/who";
        tap(menu);
        tap(*find(menu + "/list/items")->child(static_cast<size_t>(type) + 1));
    }
    // The third cell of a board; answers what it holds.
    int pickFrom(const std::string& side, const std::string& kind) {
        tap(page + "pack/" + side + "/" + kind);
        seconds(0.3f);
        const Pack::PackItem& cell = *find(page + "pack/boards/" + side)->allBelow<Pack::PackItem>().at(2);
        tap(cell.object());
        tap(page + "pack/boards/" + side + "/content/close");
        return cell.index();
    }
    static size_t fighting() {
        return std::ranges::count_if(fighters().playerRoots,
                                     [](const auto& it) { return it->object().isShown(); });
    }
};

TEST_F(TeamBattlePageTest, TheBoardsServeWhoeverStandsInFront) {
    the<Preferences>().setInt("FIRST_SHOW_WEAPON", 1);
    open("left/team");
    EXPECT_EQ(text(safe + "left/2/choices/plate/label"), "Player 2");
    tap(safe + "left/swap");
    EXPECT_THAT(teams.teamBattleDuelData->GetUIIndexList(), testing::ElementsAre(1, 0, 2, 3));
    EXPECT_THAT(reported.events, hasEvent("team_move", "enter_type=e_0"));
    const int suit = pickFrom("left", "suits"), weapon = pickFrom("right", "weapons");
    EXPECT_EQ(teams.uiTeamPlayerData(1).suitData.dressIndex, suit);
    EXPECT_EQ(teams.uiTeamPlayerData(0).suitData.dressIndex, 46);
    EXPECT_EQ(teams.uiTeamPlayerData(2).weaponID, weapon);

    the<World>().load("Main");
    seconds(0.5f);
    open("left/team");
    EXPECT_TRUE(sees(safe + "left/2/choices/who"));
    EXPECT_FALSE(sees(safe + "left/1/choices/who"));
}

TEST_F(TeamBattlePageTest, AHumanChangesPlacesAlsoWithNobody) {
    open("left/team");
    seat("right/3", None);
    EXPECT_FALSE(sees(page + "pack/right/suits"));
    EXPECT_FALSE(sees(safe + "right/3/choices/team"));
    seat("right/3", Player1);
    EXPECT_EQ(text(safe + "left/1/choices/who/label"), "Nobody");
    EXPECT_TRUE(sees(page + "pack/right/suits"));
    EXPECT_FALSE(sees(page + "pack/left/weapons"));
    EXPECT_THAT(reported.events, hasEvent("team_edit", "enter_type=e_3"));
    EXPECT_THAT(reported.events, hasEvent("team_edit2"));
    begin(safe + "start");
    EXPECT_EQ(fighting(), 3u);
}

TEST_F(TeamBattlePageTest, ABattleNeedsTwoTeams) {
    open("left/team");
    for (const char* place : {"left/1", "left/2"}) tap(safe + place + "/choices/team");
    begin(safe + "start");
    ASSERT_EQ(the<World>().scene(), "Main");
    EXPECT_FALSE(the<Preferences>().has("Track_firstTeamBattle"));
    for (const char* team : {"Red", "Green", "Yellow"}) {
        tap(safe + "left/1/choices/team");
        EXPECT_EQ(text(safe + "left/1/choices/team/label"), team);
    }
    teams.AddVictory(0);
    begin(safe + "start");
    EXPECT_EQ(fighting(), 4u);
    EXPECT_EQ(teams.GetPlayerScore(0), 0);
    EXPECT_TRUE(the<Preferences>().has("Track_firstTeamBattle"));
}

TEST_F(TeamBattlePageTest, OneTapTellsTeamMatesApart) {
    open("left/team");
    tap(safe + "middle/apart");
    std::set<std::pair<int, int>> looks;
    for (const TeamPlayerData& it : teams.duelTeamPlayerDatas)
        looks.emplace(it.teamID, it.suitData.dressIndex);
    EXPECT_EQ(looks.size(), 4u);
    EXPECT_FALSE(sees(safe + "middle/apart"));
}

TEST_F(TeamBattlePageTest, AStoredOrderThatMakesNoSenseIsGivenUp) {
    teams.teamBattleDuelData->skinPlayer1UIIndex = 7;
    open("left/team");
    EXPECT_TRUE(sees(safe + "left/1/choices/who"));
}

}  // namespace
