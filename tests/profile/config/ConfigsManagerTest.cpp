#include "profile/config/ConfigsManager.h"

#include "common/TestApp.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/MapConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/config/WeaponConfig.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

// Files for these tables.
std::vector<TestApp::File> tables(std::vector<TestApp::File> named) {
    for (TestApp::File& table : named) table.path = "Configs/" + table.path + ".tsv";
    return named;
}

TEST(ConfigsManagerTest, ATableIsReadOnce) {
    TestApp game(tables({{"WeaponConfig", "id\tindex\n0\n1\t5\n2\t3"}}));
    const WeaponConfig& weapons = configs().GetWeaponConfig();
    EXPECT_EQ(&weapons, &configs().GetWeaponConfig());
    EXPECT_EQ(weapons.CompareTo(1, 2), 1);
    EXPECT_EQ(weapons.CompareTo(2, 1), -1);
    EXPECT_EQ(weapons.CompareTo(1, 1), 0);
    for (int id : {-1, 3, 1000}) EXPECT_TRUE(weapons.getWeapon(id).isDisable) << id;
}

TEST(ConfigsManagerTest, AfterTheLastChapterItGoesOnLikeIt) {
    TestApp game(
        tables({{"ChapterConfig", "id\tmap\taiLevel\n0\n1\t1\t4\n2\t1 2\t5"}, {"MapConfig", "id\n0\n1\n2"}}));
    const ChapterConfig& chapters = configs().GetChapterConfig();
    const ChapterConfig::Chapter& sixth = chapters.getChapter(6);
    EXPECT_EQ(sixth.id, 6);
    EXPECT_THAT(sixth.map, ElementsAre(1, 2));
    EXPECT_EQ(sixth.aiLevel, 6);
    EXPECT_EQ(chapters.getChapter(500).aiLevel, 6) << "it gets no harder from here";
    EXPECT_EQ(&chapters.getChapter(6), &sixth);
    EXPECT_EQ(chapters.getChapter(1).aiLevel, 4);
}

TEST(ConfigsManagerTest, WhatIsDisabledIsPaidInGoldAndLeftOutOfChapters) {
    TestApp game(tables({{"WeaponConfig", "id\tisDisable\n0\n1\n2\t1"},
                         {"AvatarConfig", "id\tisDisable\n0\n1\t1"},
                         {"MapConfig", "id\tisDisable\n0\n1\n2\t1\n3"},
                         {"RewardConfig", "field\tvalue\ngoldForDisabled\t60"},
                         {"ChapterConfig", "id\tmap\n0\n1\t1 2 3"},
                         {"PassConfig", "level\tnomalRewardTypes\tnomalRewardIDs\tadvancedRewardTypes\t"
                                        "advancedRewardIDs\n1\t2 2 1\t1 2 2\t3 4\t2 1"},
                         {"TurnTableConfig", "turnTableID\ttype\tid\tprobability\n1\t4\t1\t5\n\t2\t1\t6"}}));
    EXPECT_THAT(configs().GetChapterConfig().getChapter(1).map, ElementsAre(1, 3));
    const PassConfig::Pass& pass = *configs().GetPassConfig().GetPass(1);
    EXPECT_THAT(pass.nomalRewardTypes, ElementsAre(2, 1, 1));
    EXPECT_THAT(pass.nomalRewardIDs, ElementsAre(1, 60, 2));
    EXPECT_THAT(pass.advancedRewardTypes, ElementsAre(1, 1));
    EXPECT_THAT(pass.advancedRewardIDs, ElementsAre(60, 60));
    const TurnTable::TurnTableDataConfig& wheel = *configs().GetTurnTableConfig().GetTurnTableDataConfig(1);
    ASSERT_EQ(wheel.turnTableProbabilities.size(), 2);
    EXPECT_EQ(wheel.turnTableProbabilities[0].type, 1);
    EXPECT_EQ(wheel.turnTableProbabilities[0].probability, 5);
    EXPECT_EQ(wheel.turnTableProbabilities[1].type, 2);
}

TEST(ConfigsManagerTest, AnIdWithoutRowGivesNothingOrTheNearest) {
    TestApp game(tables({{"TaskConfig", "id\twin\n1\t2\n2\t3"}, {"DivisionConfig", "id\n0\n1\n2"}}));
    const TaskConfig& tasks = configs().GetTaskConfig();
    for (int id : {0, -1, 3}) EXPECT_EQ(tasks.GetTask(id), nullptr) << id;
    EXPECT_EQ(tasks.GetTask(1)->win, 2);
    EXPECT_EQ(TaskConfig().GetRandomTask(), nullptr);
    EXPECT_EQ(configs().GetDivisionConfig().getDivision(9).id, 2);
    EXPECT_EQ(configs().GetDivisionConfig().getDivision(-1).id, 0);
}

}  // namespace
