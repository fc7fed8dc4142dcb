#include "common/players/LaterEvening.h"
#include "app/Services.h"
#include "common/TestApp.h"
#include "common/faultsOfScene.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <unistd.h>

namespace {

struct LaterEveningTest : testing::Test {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / fmt::format("later-evening-{}", getpid());
    std::unique_ptr<TestApp> game;
    std::string lastPage;

    LaterEveningTest() { std::filesystem::create_directories(folder); }
    ~LaterEveningTest() override {
        game.reset();
        std::filesystem::remove_all(folder);
    }
    LaterEvening startGame() {
        game.reset();
        game = std::make_unique<TestApp>(AppSettings{.store = folder / "saved"});
        startServices();
        return LaterEvening(*game->app, [this](const std::string& page) {
            lastPage = page;
            EXPECT_THAT(faultsOfScene(), testing::IsEmpty()) << "on the page \"" << page << '"';
        });
    }
};

// `tools/journey --later` takes its pictures.
TEST_F(LaterEveningTest, TheThreeModesHaveNoDeadEndAndRoomForAllLanguages) {
    ASSERT_NO_THROW(startGame().playUntilBreak()) << "after " << lastPage;
    EXPECT_THAT(game->log, testing::IsEmpty());
    ASSERT_NO_THROW(startGame().playOn()) << "after " << lastPage;
    EXPECT_THAT(game->log, testing::IsEmpty());

    const Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
    EXPECT_TRUE(chapters.isUnlock(1) && chapters.hasAcceptedReward(1));
    EXPECT_TRUE(Map::MapManager::GetInstance().isUnlock(chapters.getChapter(1).rewardMap));
    EXPECT_TRUE(Rank::RankManager::getInstance().hasReceivedReward(1));
    EXPECT_EQ(*UserDataManager::GetInstance().TeamGameCount, 2);
}

}  // namespace
