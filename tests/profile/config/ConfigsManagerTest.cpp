/*
 * Checks how the configuration tables are loaded, ordered and searched, and what a lookup gives
 * for an id without a row. Each test writes tiny tables into a game of its own and reads them
 * through ConfigsManager. What a missing id yields differs by table: a disabled weapon, a
 * continued chapter, a null task or the nearest division.
 */
#include "profile/config/ConfigsManager.h"

#include "common/TestApp.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/config/WeaponConfig.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

// Files for these tables.
std::vector<TestApp::File> tables(std::vector<TestApp::File> named) {
    // Callers give only the bare table name; folder and ending are added here.
    for (TestApp::File& table : named) table.path = "Configs/" + table.path + ".tsv";
    return named;
}

TEST(ConfigsManagerTest, ATableIsReadOnce) {
    TestApp game(tables({{"WeaponConfig", "id\tindex\n0\n1\t5\n2\t3"}}));
    const WeaponConfig& weapons = configs().GetWeaponConfig();
    EXPECT_EQ(&weapons, &configs().GetWeaponConfig());
    // The index column decides, 5 against 3, and not the id.
    EXPECT_EQ(weapons.CompareTo(1, 2), 1);
    EXPECT_EQ(weapons.CompareTo(2, 1), -1);
    EXPECT_EQ(weapons.CompareTo(1, 1), 0);
    // 3 is the first id past the last row. Callers get a disabled weapon and need no range check.
    for (int id : {-1, 3, 1000}) EXPECT_TRUE(weapons.getWeapon(id).isDisable) << id;
}

TEST(ConfigsManagerTest, AfterTheLastChapterItGoesOnLikeIt) {
    TestApp game(tables({{"ChapterConfig", "id\tmap\taiLevel\n0\n1\t1\t4\n2\t1 2\t5"}}));
    const ChapterConfig& chapters = configs().GetChapterConfig();
    const ChapterConfig::Chapter& sixth = chapters.getChapter(6);
    EXPECT_EQ(sixth.id, 6);
    EXPECT_THAT(sixth.map, ElementsAre(1, 2));
    // Chapter 6 copies the maps of chapter 2, the last row, and its level rises from 5 to 6, where
    // it stays.
    EXPECT_EQ(sixth.aiLevel, 6);
    EXPECT_EQ(chapters.getChapter(500).aiLevel, 6) << "it gets no harder from here";
    // A made-up chapter is kept, so the reference stays valid although chapter 500 was asked for
    // in between.
    EXPECT_EQ(&chapters.getChapter(6), &sixth);
    EXPECT_EQ(chapters.getChapter(1).aiLevel, 4);
}

TEST(ConfigsManagerTest, SkinsAreOrderedAndCountedByKind) {
    TestApp game(
        tables({{"AvatarConfig", "id\tquality\tindex\tpos\n0\n1\t2\t1\t3\n2\t1\t3\t3\n3\t1\t2\t1"}}));
    const AvatarConfig& skins = configs().GetAvatarConfig();
    EXPECT_FALSE(skins.compare(1, 2));
    EXPECT_TRUE(skins.compareQuality(1, 2)) << "quality counts first";
    // Both have quality 1, so the higher index goes first, 3 before 2.
    EXPECT_TRUE(skins.compareQuality(2, 3));
    EXPECT_FALSE(skins.compareQuality(3, 2));
    // The pos column sets the kind: skin 3 with pos 1 is the avatar, skins 1 and 2 with pos 3 are
    // the hero suits, and row 0 counts nowhere.
    EXPECT_THAT((std::vector{skins.getAvatarCount(), skins.getDressCount(), skins.getHeroSuitCount()}),
                ElementsAre(1, 0, 2));
}

TEST(ConfigsManagerTest, AnIdWithoutRowGivesNothingOrTheNearest) {
    TestApp game(tables({{"TaskConfig", "id\twin\n1\t2\n2\t3"}, {"DivisionConfig", "id\n0\n1\n2"}}));
    const TaskConfig& tasks = configs().GetTaskConfig();
    // Callers must check for null, as this table has no row to fall back on.
    for (int id : {0, -1, 3}) EXPECT_EQ(tasks.GetTask(id), nullptr) << id;
    EXPECT_EQ(tasks.GetTask(1)->win, 2);
    EXPECT_EQ(TaskConfig().GetRandomTask(), nullptr);
    // Divisions are clamped to the table: 9 gives the last row and -1 the first.
    EXPECT_EQ(configs().GetDivisionConfig().getDivision(9).id, 2);
    EXPECT_EQ(configs().GetDivisionConfig().getDivision(-1).id, 0);
}

}  // namespace
