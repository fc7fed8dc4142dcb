#include "profile/progression/ChapterManager.h"

#include "profile/ProfileTest.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/store/UserDataManager.h"

namespace {

using namespace Level;

class ChapterManagerTest : public ProfileTest {
protected:
    // Chapters 1 to 3. The first one gives map 7.
    ChapterManagerTest() {
        startWith(
            {{"Configs/ChapterConfig.tsv", "id\tmap\taiLevel\trewardWeapon\trewardGoldEx\trewardCupEx\n0\n"
                                           "1\t7\t1\t2\t100\t5\n2\t7 8\t2\t0\t0\t6\n3\t8\t5\t1\t50\t10"},
             {"Configs/MapConfig.tsv",
              "id\torder\tget\n0\n1\t1\n2\t2\n3\t3\n4\t4\n5\t5\n6\t6\n7\t7\t3\n8\t8\t3"},
             {"Configs/WeaponConfig.tsv", "id\tsource\n0\n1\n2\tGOLD"}});
    }
    static ChapterManager& chapters() { return ChapterManager::getInstance(); }
    static LevelSaveData& progress() { return *UserDataManager::GetInstance().levelSaveData; }
};

TEST_F(ChapterManagerTest, AfterTheLastChapterOthersFollow) {
    const auto pages = [this](std::vector<int> passed) {
        progress().unlockChapterList = std::move(passed);
        return std::make_pair(chapters().getCurrentChapter().id, chapters().getChapterCount());
    };
    EXPECT_EQ(pages({}), std::make_pair(1, 3));
    EXPECT_EQ(pages({1, 2}), std::make_pair(3, 3));
    EXPECT_EQ(pages({1, 2, 3}), std::make_pair(4, 4));
    EXPECT_EQ(chapters().getCurrentChapter().aiLevel, 6);
    EXPECT_EQ(pages({1, 2, 3, 4}), std::make_pair(5, 5));
    EXPECT_EQ(pages({-3}), std::make_pair(1, 3)) << "a damaged record";
    EXPECT_EQ(pages({std::numeric_limits<int>::max()}).first, std::numeric_limits<int>::max());
}

TEST_F(ChapterManagerTest, PassingAChapterGivesItsOnlyMapOnce) {
    std::vector<int> passed, maps;
    Referable listener;
    chapters().onChapterUnlocked.add(&listener, [&](int id) { passed.push_back(id); });
    Map::MapManager::GetInstance().mapUnlockCallback.add(&listener, [&](int id) { maps.push_back(id); });
    chapters().updateTopRecord(4);
    for (int id : {1, 2, 1}) chapters().unlock(id);
    EXPECT_EQ(passed, (std::vector{1, 2}));
    EXPECT_EQ(maps, std::vector{7});
    EXPECT_EQ(chapters().getCurrentChapterMaxPassedLevel(), 0) << "the record belongs to the chapter before";
    EXPECT_EQ(chapters().getChapterByMap(7)->id, 1);
    EXPECT_EQ(chapters().getChapterByMap(8)->id, 3);
    EXPECT_EQ(chapters().getChapterByMap(1), nullptr);
    startAgain();
    EXPECT_TRUE(chapters().isUnlock(2));
    EXPECT_EQ(chapters().countUnlockedChapter(), 2);
}

TEST_F(ChapterManagerTest, ARewardGivesOnlyAWeaponThatIsMissing) {
    const auto take = [this](int id) { chapters().acceptReward(chapters().getChapter(id)); };
    take(1);
    take(3);
    EXPECT_EQ(UserDataManager::GetInstance().gold, 15 + 150);
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(2));
    startAgain();
    EXPECT_TRUE(chapters().hasAcceptedWeaponReward(1, 2));
    EXPECT_TRUE(chapters().hasAcceptedReward(3));
    EXPECT_FALSE(chapters().hasAcceptedWeaponReward(3, 1)) << "everybody has it";
    EXPECT_FALSE(chapters().hasAcceptedReward(2));
}

TEST_F(ChapterManagerTest, AVideoDoublesTheRewardAndBringsTheWeapon) {
    const UserDataManager& profile = UserDataManager::GetInstance();
    chapters().takeReward(chapters().getChapter(1), false);
    EXPECT_EQ(std::pair(*profile.gold, *profile.TrophyNum), std::pair(15 + 100, 5));
    EXPECT_TRUE(chapters().hasAcceptedReward(1));
    EXPECT_TRUE(Weapon::WeaponManager::getInstance().isLocked(2));
    chapters().takeReward(chapters().getChapter(1), true);
    EXPECT_EQ(std::pair(*profile.gold, *profile.TrophyNum), std::pair(15 + 300, 15));
    EXPECT_TRUE(chapters().hasAcceptedWeaponReward(1, 2));
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(2));
}

TEST_F(ChapterManagerTest, RevivesCountUntilTheRunEnds) {
    progress().currentLevelRevivedCount = 0;
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 1);
    for (int count : {2, 3, 3}) {
        chapters().revive();
        EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), count);
    }
    progress().levelArchive.chapterId = 2;
    EXPECT_EQ(chapters().getLevelArchive()->chapterId, 2);
    int ended = 0;
    Referable bar;
    chapters()._endChapterAction.add(&bar, [&] { ++ended; });
    chapters().endChapter();
    EXPECT_EQ(ended, 1);
    startAgain();
    EXPECT_EQ(chapters().getLevelArchive(), nullptr);
    EXPECT_EQ(chapters().getCurrentLevelRevivedCount(), 1);
}

TEST_F(ChapterManagerTest, TrophiesOfAllChaptersUpToOne) {
    const std::pair<int, int> cases[] = {{-1, 0}, {0, 0},  {1, 5},
                                         {3, 21}, {5, 41}, {1'000'000'000, std::numeric_limits<int>::max()}};
    for (const auto& [id, cups] : cases) EXPECT_EQ(chapters().GetAllRewardCupExByChapterID(id), cups) << id;
}

}  // namespace
