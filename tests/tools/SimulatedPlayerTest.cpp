#include "common/players/SimulatedPlayer.h"

#include "common/TestApp.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"

#include <gtest/gtest.h>

namespace {

const Game::PlayerGradeManager& grade() {
    return Game::PlayerGradeManager::GetInstance();
}

// The real tables keep what they promise to new players, whatever is changed in them.
TEST(SimulatedPlayerTest, TheGameOpensWithinDays) {
    for (uint64_t seed = 1; seed <= 20; ++seed) {
        const TestApp game(seed);
        SimulatedPlayer player({});
        EXPECT_GE(Weapon::WeaponManager::getInstance().getUnlockedWeapoinList(false).size(), 3);
        int news = 0, wait = 0;
        for (int day = 1; day <= 20; ++day) {
            const int before = player.things();
            player.playDay();
            wait = player.things() > before ? 0 : wait + 1;
            news += wait == 0;
            EXPECT_LE(wait, 3) << "nothing new for days, on day " << day;
            EXPECT_TRUE(day < 2 || grade().IsUnLockTeamMode());
            EXPECT_TRUE(day < 4 || grade().IsUnLockLevelMode());
            EXPECT_TRUE(day < 10 || grade().IsUnLockRankMode());
        }
        EXPECT_GE(news, 14);
        EXPECT_GT(Rank::RankManager::getInstance().getCurrRankPoint(), 0)
            << "ranked play is open to its owner";
        EXPECT_EQ(game.log, std::vector<std::string>());
    }
}

// Who buys the cheapest thing again and again still lacks what a chapter gives.
TEST(SimulatedPlayerTest, AChaptersWeaponIsNewToWhoPassesIt) {
    int passed = 0, owned = 0;
    for (uint64_t seed = 1; seed <= 20; ++seed) {
        const TestApp game(seed);
        SimulatedPlayer player({});
        Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
        chapters.onChapterUnlocked.add(nullptr, [&](int chapter) {
            ++passed;
            owned +=
                !Weapon::WeaponManager::getInstance().isLocked(chapters.getChapter(chapter).rewardWeapon);
        });
        for (int day = 1; day <= 30; ++day) player.playDay();
    }
    EXPECT_GT(passed, 60);
    EXPECT_LE(owned, passed / 10);
}

}  // namespace
