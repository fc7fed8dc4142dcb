/*
 * Checks that the GMManager component applies its test settings only when isTest is set. Each test
 * starts a game with small tables, builds the component from a prefab with the given settings, and
 * then looks at profile, language and match rules. The two tests use much the same settings, so
 * the switch itself makes the difference.
 */
#include "common/TestApp.h"

#include "engine/assets/Resources.h"
#include "engine/store/Language.h"
#include "match/state/GameSettingHelper.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/GameScreens.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A game with a scene object that has these settings.
struct TestedGame : TestApp {
    // The settings are pasted into the prefab as JSON and must form a complete object.
    explicit TestedGame(const std::string& settings)
        : TestApp(std::vector<File>{
              {"Prefabs/Settings.json", R"({"components": {"GMManager": )" + settings + "}}"},
              {"Settings/languages.json", R"({"Chinese": ["zh"], "English": ["en"], "Portuguese": ["pt"]})"},
              {"Configs/WeaponConfig.tsv", "id\tindex\tsource\n0\n1\t2\n2\t1\tGOLD"},
              {"Configs/AvatarConfig.tsv", "id\tsource\n0\n1\tGOLD"},
              {"Configs/MapConfig.tsv", "id\n0\n1\n2"}}) {
        // Set before the prefab is built, so the screens are there when the component starts.
        the<Neighbours>().screens = std::make_unique<GameScreens>();
        instantiate(resources().prefab("Prefabs/Settings"));
        steps(1);
    }
};

// No test asks for gravity, so its switch shows that the others are not simply all turned on.
std::vector<bool> switches() {
    const GameSettingHelper& rules = GameSettingHelper::Instance();
    return {rules.gravity.IsOpen(), rules.map.IsOpen(), rules.hurt.IsOpen()};
}

TEST(GMManagerTest, NothingIsHandedOutWithoutTestMode) {
    // Everything is asked for here except isTest, so the new player's values must remain, such as
    // 15 gold.
    TestedGame game(
        R"({"level": 7, "allWeapon": true, "money": 100, "passLevel": 3, "langue": 5, "isMap": true})");
    const UserDataManager& profile = UserDataManager::GetInstance();
    EXPECT_EQ(profile.gold, 15);
    EXPECT_TRUE(Weapon::WeaponManager::getInstance().isLocked(2));
    EXPECT_THAT(profile.levelSaveData->unlockChapterList, IsEmpty());
    EXPECT_EQ(the<Language>().current(), "English");
    EXPECT_THAT(switches(), ElementsAre(false, false, false));
}

TEST(GMManagerTest, TestModeReachesEverything) {
    TestedGame game(
        R"({"isTest": true, "level": 7, "allWeapon": true, "allSkin": true, "allMap": true, "money": 100,
                  "passLevel": 3, "langue": 5, "isMap": true, "isNotHurt": true})");
    const UserDataManager& profile = UserDataManager::GetInstance();
    EXPECT_EQ(Game::PlayerGradeManager::GetInstance().Level(), 7);
    // The 100 are added to the 15 a new player has.
    EXPECT_EQ(profile.gold, 115);
    // Ordered by the index column and not by id: weapon 2 has index 1 and weapon 1 has index 2.
    EXPECT_THAT(profile.duelWeaponList(), ElementsAre(2, 1));
    EXPECT_TRUE(Skin::SkinManager::getInstance().checkSkinIsUnlock(1));
    EXPECT_THAT(*profile.unlockMapList, ElementsAre(1, 2));
    // A passLevel of 3 opens every chapter up to the third.
    EXPECT_THAT(profile.levelSaveData->unlockChapterList, ElementsAre(1, 2, 3));
    EXPECT_EQ(the<Language>().current(), "Portuguese");
    EXPECT_THAT(switches(), ElementsAre(false, true, true));
}

}  // namespace
