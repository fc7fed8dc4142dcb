#include "screens/home/HomePageCtrl.h"

#include "common/faultsOfScene.h"
#include "engine/store/Preferences.h"
#include "engine/time/Standstill.h"
#include "match/state/GameManager.h"
#include "platform/analytics/StatUtil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/ScreenTest.h"

namespace {

const std::string buttons = "Canvas/HomePage/safe/";

struct HomePageTest : testing::Test, ScreenTest {
    std::vector<std::string> events;

    HomePageTest() {
        Common::StatUtil::reported().add(
            nullptr, [this](const std::string& event, const auto&) { events.push_back(event); });
    }
    void comeHome(int grade = 0) {
        Game::PlayerGradeManager::GetInstance().SetLevel(grade);
        the<World>().load("Main");
        seconds(0.5f);
    }
};

TEST_F(HomePageTest, ClosedModesTellTheGradeThatOpensThem) {
    const std::pair<const char*, int> modes[] = {{"left/team", 3}, {"right/level", 5}, {"right/rank", 10}};
    for (const int grade : {0, 2, 3, 4, 5, 9, 10}) {
        comeHome(grade);
        for (const auto& [mode, opensAt] : modes) {
            const std::string lock = buttons + mode + "/words/lock";
            EXPECT_EQ(sees(lock), grade < opensAt) << mode << " at grade " << grade;
            const Text& reason = *find(buttons + mode)->find("words/lock")->getBelow<Text>(Hidden::include);
            EXPECT_EQ(reason.shown(), fmt::format("Grade {}", opensAt));
        }
    }
    comeHome(4);
    tap(buttons + "right/level");
    EXPECT_EQ(find("Canvas/ToastUI")->childCount(), 1u) << "the reason";
    EXPECT_THAT(events, testing::Contains("level_click"));
    EXPECT_EQ(the<World>().scene(), "Main");
}

TEST_F(HomePageTest, EveryModeHasItsPageAndAWayBack) {
    const std::tuple<const char*, std::string, const char*> modes[] = {
        {"left/team", "Canvas/TeamBattlePage", "team_click"},
        {"right/level", "Canvas/LevelPatternPage", "level_click"},
        {"right/rank", "Canvas/RankPatternPage", "rank_click"}};
    LevelPassManager::GetInstance().autoShow = false;
    comeHome(10);
    for (const auto& [mode, page, event] : modes) {
        tap(buttons + mode);
        seconds(0.3f);
        EXPECT_THAT(events, testing::Contains(event));
        EXPECT_FALSE(sees(buttons + mode));
        tap(page + "/safe/toolbar/home");
        seconds(0.3f);
        EXPECT_TRUE(sees(buttons + mode));
    }
}

TEST_F(HomePageTest, DuelsForFunHaveAPageForOneAndForTwo) {
    comeHome();
    tap(buttons + "left/solo");
    EXPECT_TRUE(sees("Canvas/FunPatternPage"));
    EXPECT_EQ(GameManager::Instance()->duelType, Duel::DuelType::One);
    EXPECT_EQ(the<Preferences>().getText("open_shop_type"), "1");
    tap("Canvas/FunPatternPage/safe/toolbar/home");
    EXPECT_FALSE(sees("Canvas/FunPatternPage"));

    tap(buttons + "left/two");
    const std::string question = "Canvas/ToastUI/TwoPlayerSelectView";  // when there is a network to choose
    if (sees(question)) tap(question + "/panel/choices/local");
    EXPECT_FALSE(sees(question));
    EXPECT_TRUE(sees("Canvas/FunPatternPage"));
    EXPECT_EQ(GameManager::Instance()->duelType, Duel::DuelType::Two);
    EXPECT_THAT(events, testing::IsSupersetOf({"solo_click", "pk_click"}));
}

TEST_F(HomePageTest, TheClockRunsAtHomeWhateverHappenedBefore) {
    the<Standstill>().begin(Object::make("pause"));
    comeHome();
    EXPECT_FALSE(the<Clock>().stopped());
}

TEST_F(HomePageTest, ItCountsTheDayAndAsksEverythingOnce) {
    the<Global>().isShowPlayerNameView = true;
    LevelPassManager& pass = LevelPassManager::GetInstance();
    comeHome(4);
    EXPECT_EQ(UserDataManager::GetInstance().loginSaveData->loginDays, 1);
    EXPECT_FALSE(the<Global>().isShowPlayerNameView);
    EXPECT_TRUE(the<Global>().isUpdatedVersion) << "also after the season pass";
    EXPECT_EQ(pass.autoShow, !pass.CanReceive());
    EXPECT_EQ(find("Canvas/HomePage/version")->get<Text>()->shown(),
              fmt::format("v6.7.0.{}", ConfigsManager::getInstance().GetSystemConfig().NetworkVersion));
}

TEST_F(HomePageTest, FromAChapterItLeadsBackToTheChaptersOnce) {
    comeHome(5);
    GameManager& match = *GameManager::Instance();
    match.backPageType = GameManager::PageType::LEVEL_PATTERN_PAGE;
    events.clear();
    comeHome(5);
    EXPECT_THAT(events, testing::Contains("level_click"));
    EXPECT_EQ(match.backPageType, GameManager::PageType::FUN_PATTERN_PAGE);
}

TEST_F(HomePageTest, OldChaptersBringTheirTrophiesOnce) {
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.levelSaveData->unlockChapterList = {1, 2, 3};
    const int owed = Level::ChapterManager::getInstance().GetAllRewardCupExByChapterID(3);
    ASSERT_GT(owed, 0);
    for (int visit = 0; visit < 2; ++visit) {
        comeHome(5);
        EXPECT_EQ(profile.TrophyNum, owed);
        EXPECT_EQ(find(buttons + "trophies/label")->get<Text>()->shown(), std::to_string(owed));
    }
}

TEST(UnsavedGameTest, IsToldAtHomeOnce) {
    ScreenTest game(AppSettings{.assets = "assets", .store = "/proc/no such folder/saved"});
    const std::string notice = "Canvas/ToastUI/AlertDialog";
    for (const bool isFirst : {true, false}) {
        the<World>().load("Main");
        game.seconds(0.5f);
        EXPECT_EQ(game.sees(notice), isFirst);
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty());
        if (isFirst) game.tap(notice + "/panel/answers/yes");
    }
}

TEST_F(HomePageTest, ItRestsBelowAModesPage) {
    comeHome();
    tap(buttons + "left/solo");
    EXPECT_FALSE(sees("Canvas/HomePage"));
    EXPECT_EQ(the<Preferences>().getText("open_shop_type"), "1");
    tap("Canvas/FunPatternPage/safe/toolbar/home");
    seconds(1);
    EXPECT_TRUE(sees("Canvas/HomePage/show/fighter"));
    tap(buttons + "left/solo");
    the<World>().load("Main");
    seconds(8);
    EXPECT_THAT(log, testing::IsEmpty()) << "the fight goes on";
}

}  // namespace
