/*
 * Plays through a new player's first choices with the tables the game ships, instead of rows made
 * up for a test. The managers do the drawing, and the configs they read are asked afterwards
 * whether each result may be used at all. A change to a table can therefore fail here although no
 * code has changed.
 */
#include "profile/ProfileTest.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/Suit.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DailyTaskManager.h"

#include <set>

// The game as it is handed out, as a new player finds it.
namespace {

using namespace Duel;

using RealTablesTest = ProfileTest;

TEST_F(RealTablesTest, ANewPlayerFightsAtOnceInEveryMode) {
    const WeaponConfig& weapons = ConfigsManager::getInstance().GetWeaponConfig();
    const MapConfig& maps = ConfigsManager::getInstance().GetMapConfig();
    Weapon::WeaponManager& owned = Weapon::WeaponManager::getInstance();
    std::set<int> drawn;
    // The draws are random, so a single one proves little; two hundred rounds give a bad row many
    // chances to turn up.
    for (int i = 0; i < 200; ++i) {
        // Counts through the enum by number and takes Network as its last value. A type added
        // behind Network would not be drawn here.
        for (int who = 0; who <= static_cast<int>(Weapon::RandomWeaponType::Network); ++who) {
            const int weapon = owned.GetRandomWeapon(static_cast<Weapon::RandomWeaponType>(who), true);
            EXPECT_FALSE(weapon == 0 || weapons.getWeapon(weapon).isDisable || owned.isLocked(weapon));
            drawn.insert(weapon);
        }
        for (DuelType mode : {DuelType::One, DuelType::Two, DuelType::TeamBattle, DuelType::NetworkTwo}) {
            const int map = MapSelectManager::GetInstance().GetRandomMap(mode, true);
            EXPECT_FALSE(map == 0 || maps.GetMap(map).isDisable);
        }
    }
    EXPECT_GE(drawn.size(), 10) << "enough to try for a first day";

    std::vector<int> worn;
    // A suit joins the list when it differs from those already in it, so four entries mean that
    // four different suits were to be had.
    for (int i = 0; i < 4; ++i) Suit().RandomSuitInUnlock(worn, Skin::RandomSkinType::TeamPlayerOne);
    EXPECT_EQ(worn.size(), 4) << "four fighters look different";
}

TEST_F(RealTablesTest, RankedOpponentsNeverHaveTheDuckOrTheBubbleWand) {
    // The comparison works both ways: 31 and 32 must carry the mark, and a mark on another row
    // fails as well.
    for (const WeaponConfig::Weapon& weapon : ConfigsManager::getInstance().GetWeaponConfig().weapons)
        EXPECT_EQ(weapon.notForOpponents, weapon.id == 31 || weapon.id == 32) << weapon.id;
}

TEST_F(RealTablesTest, TodaysTaskAndTheFirstChapterCanBePlayed) {
    const TaskConfig::Task* task =
        ConfigsManager::getInstance().GetTaskConfig().GetTask(DailyTaskManager::GetInstance().curTaskID);
    // Stops the test here on null, because the next line reads the task.
    ASSERT_TRUE(task);
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(task->weapon));
    const ChapterConfig::Chapter& first = Level::ChapterManager::getInstance().getCurrentChapter();
    EXPECT_EQ(first.id, 1);
    EXPECT_FALSE(first.map.empty() || first.weaponAI.empty() || first.heroSuitIDsAI.empty());
    EXPECT_TRUE(game->log.empty()) << game->log.front();
}

}  // namespace
