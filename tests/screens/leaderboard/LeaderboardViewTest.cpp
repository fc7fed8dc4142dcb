#include "screens/AtHomeTest.h"
#include "screens/leaderboard/LeaderboardItem.h"

namespace {

struct LeaderboardViewTest : AtHomeTest {
    void open() {
        screens().OnShow("Prefabs/UI/Leaderboard/LeaderboardView");
        seconds(0.5f);
    }
    std::vector<LeaderboardItem*> rows(const char* part) const {
        return find(toast + "LeaderboardView/panel")->find(part)->allBelow<LeaderboardItem>();
    }
    const std::string panel = toast + "LeaderboardView/panel/";
};

TEST_F(LeaderboardViewTest, TheLastEntryStaysAtTheFoot) {
    account.isSignedIn = true;
    for (const size_t entries : {0, 1, 10}) {
        open();
        EXPECT_TRUE(sees(panel + "loading"));
        account.showBoard(ScriptedCloud::boardOf(static_cast<int>(entries)));
        EXPECT_FALSE(sees(panel + "loading") || sees(panel + "stranger"));
        EXPECT_EQ(rows("own").size(), std::min<size_t>(entries, 1));
        EXPECT_EQ(rows("scroll").size() + rows("own").size(), entries);
        tap(panel + "close");
        account.showBoard(ScriptedCloud::boardOf(3));  // too late
    }
}

TEST_F(LeaderboardViewTest, ThreePlacesHaveAMedalAndTheOwnRowStandsOut) {
    account.isSignedIn = true;
    account.board = ScriptedCloud::boardOf(5);
    account.board->_allItemData.back()._rankID = 0;
    open();
    const std::vector<LeaderboardItem*> others = rows("scroll");
    const Object &third = others[2]->object(), &fourth = others[3]->object(), &own = rows("own")[0]->object();
    EXPECT_EQ(third.find("medal")->get<Image>()->picture,
              resources().get<Picture>("Pictures/Icons/medal_bronze"));
    EXPECT_FALSE(fourth.find("medal")->isShown() || own.find("medal")->isShown());
    EXPECT_EQ(fourth.find("place")->get<Text>()->shown(), "4");
    EXPECT_EQ(textAt(panel + "own/row/place"), "-");
    EXPECT_NE(own.get<Image>()->color.r, fourth.get<Image>()->color.r);
}

TEST_F(LeaderboardViewTest, AStrangerMayTryToSignInAgain) {
    open();
    tap(panel + "tip");
    seconds(0.5f);
    EXPECT_THAT(textAt(toast + "LeaderboardView/tips/panel/detail"), testing::StartsWith("Trophies"));
    tap(toast + "LeaderboardView/tips/panel/answers/yes");
    for (int tries = 0; tries < 2; ++tries) tap(panel + "stranger/login");
    EXPECT_THAT(events(), testing::ElementsAre("login_click"));
    account.result(false);
    EXPECT_FALSE(sees(panel + "loading") || account.showBoard);
    tap(panel + "stranger/login");
    EXPECT_THAT(events(), testing::ElementsAre("login_click"));
    account.board = ScriptedCloud::boardOf(2);
    account.result(true);
    account.loaded();
    EXPECT_FALSE(sees(panel + "stranger"));
    EXPECT_EQ(rows("scroll").size(), 1u);
    tap(panel + "close");
    account.cancelled();
    account.loaded();
}

}  // namespace
