#include "profile/economy/GoldManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/MatchTest.h"

#include <unistd.h>

namespace {

const std::string toast = "Canvas/ToastUI/", lost = toast + "LevelFailedDialog",
                  won = toast + "LevelSuccessResultPage", reward = toast + "ChapterRewardDialog",
                  passed = toast + "ChapterSuccessSettlePage", resume = toast + "ChapterResumeDialog",
                  picker = toast + "SlotWeaponPicker";

// A run through the first chapter by a player who closes the game on its pages.
struct ClosedRunTest : testing::Test {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / fmt::format("closed-run-{}", getpid());
    std::unique_ptr<MatchTest> game;

    ClosedRunTest() {
        std::filesystem::create_directories(folder);
        startAtChapters();
        game->tap("Canvas/LevelPatternPage/safe/middle/start");
        game->seconds(0.5f);
    }
    ~ClosedRunTest() override {
        EXPECT_THAT(game->log, testing::IsEmpty());
        game.reset();
        std::filesystem::remove_all(folder);
    }

    void startAtChapters() {
        game.reset();
        game = std::make_unique<MatchTest>(AppSettings{.assets = "assets", .store = folder / "saved"});
        Game::PlayerGradeManager::GetInstance().SetLevel(10);
        game->tap("Canvas/HomePage/safe/right/level");
        game->seconds(1);
    }
    void endLevel(size_t loser) {
        ASSERT_TRUE(game->untilGo());
        game->knockOut(loser);
        game->seconds(0.1f);
    }
    void winAllLevels() {
        for (int level = 1; level < first().num; ++level) {
            endLevel(1);
            game->seconds(2.8f);
            game->tap(won + "/page/continue");
        }
        endLevel(1);
    }
    static const ChapterConfig::Chapter& first() {
        return Level::ChapterManager::getInstance().getChapter(1);
    }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static bool sees(const std::string& path) { return MatchTest::sees(path); }
};

// At once after the knock-out, and on its page.
TEST_F(ClosedRunTest, AWonLevelStaysWonAndIsPaidOnce) {
    for (const int level : {1, 2}) {
        const int before = gold();
        endLevel(1);
        if (level == 2) game->seconds(2.8f);
        EXPECT_EQ(sees(won), level == 2);
        startAtChapters();
        EXPECT_EQ(gold(), before + first().rewardGold);
        EXPECT_EQ(game->text(resume + "/panel/detail"),
                  fmt::format("Your last run waits at level {} of 3.", level + 1));
        game->tap(resume + "/panel/answers/continue");
        game->seconds(1);
        EXPECT_TRUE(sees(picker));
        EXPECT_EQ(game->match().round, level + 1);
    }
}

TEST_F(ClosedRunTest, ALostLevelAsksAgainWhetherHeGetsUp) {
    Gold::GoldManager::getInstance().addGold(100);
    const int before = gold();
    endLevel(0);
    for (int start = 0; start < 2; ++start) {
        startAtChapters();
        EXPECT_TRUE(sees(lost));
        EXPECT_FALSE(sees(resume));
    }
    game->tap(lost + "/panel/ways/gold");
    EXPECT_EQ(gold(), before - 100);
    startAtChapters();  // he has paid, and closes the game before the fight
    EXPECT_FALSE(sees(lost));
    game->tap(resume + "/panel/answers/continue");
    ASSERT_TRUE(game->untilGo());
    EXPECT_EQ(game->match().round, 1);
}

TEST_F(ClosedRunTest, WhoGivesUpAfterANewStartHasEndedTheRun) {
    endLevel(0);
    startAtChapters();
    game->seconds(2);
    game->tap(lost + "/give up");
    EXPECT_TRUE(sees(toast + "ChapterFailedSettlePage"));
    EXPECT_FALSE(Level::ChapterManager::getInstance().getLevelArchive());
}

TEST_F(ClosedRunTest, AWonChapterGivesItsRewardOnceAndIsPassed) {
    winAllLevels();
    const int before = gold();
    startAtChapters();
    EXPECT_FALSE(sees(reward + "/page/panel/gain")) << "the level was paid in the run before";
    game->tap(reward + "/page/take");
    EXPECT_EQ(gold(), before + first().rewardGoldEx);
    startAtChapters();
    EXPECT_FALSE(sees(reward));
    ASSERT_TRUE(sees(passed));
    EXPECT_EQ(gold(), before + first().rewardGoldEx);
    EXPECT_TRUE(Level::ChapterManager::getInstance().isUnlock(1));
    game->tap(passed + "/page/continue");
    game->seconds(1);
    EXPECT_EQ(game->text("Canvas/LevelPatternPage/safe/middle/card/number/label"), "Chapter 2");
    EXPECT_FALSE(sees(resume));
}

}  // namespace
