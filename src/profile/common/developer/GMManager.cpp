#include "profile/common/developer/GMManager.h"

#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "profile/common/contains.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>
#include <numeric>

namespace {

const Registered<GMManager> registered("GMManager");

void ownAllSkins() {
    Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    for (const int id : skins.getLockSkinList()) skins.unlockNewSkin(id);
}

void ownAllWeapons() {
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    for (const WeaponConfig::Weapon& weapon : ConfigsManager::getInstance().GetWeaponConfig().weapons)
        if (weapons.isLocked(weapon.id)) weapons.unlock(weapon.id);
}

void ownAllMaps() {
    std::vector<int>& owned = *UserDataManager::GetInstance().unlockMapList;
    for (const MapConfig::Map& map : ConfigsManager::getInstance().GetMapConfig().maps)
        if (map.id != 0 && !contains(owned, map.id)) owned.push_back(map.id);
}

std::string languageOf(int number) {
    switch (number) {
        case 2: return "Chinese";
        case 3: return "Traditional";
        case 4: return "Japanese";
        case 5: return "Portuguese";
        default: return "English";
    }
}

}  // namespace

void GMManager::describe(Fields& f) {
    f("isTest", isTest)("level", level)("allMap", allMap)("allWeapon", allWeapon)("allSkin", allSkin);
    f("isGravity", isGravity)("isMap", isMap)("isNotHurt", isNotHurt)("langue", langue)("money", money);
    f("passLevel", passLevel);
}

void GMManager::firstRun() {
    if (isTest) reachEverything();
}

void GMManager::reachEverything() {
    Game::PlayerGradeManager::GetInstance().SetLevel(level);
    if (allSkin) ownAllSkins();
    screens().SwitchGameSettings(isGravity, isMap, isNotHurt);
    if (allMap) ownAllMaps();
    if (allWeapon) ownAllWeapons();
    if (langue > 0) the<Language>().set(languageOf(langue));
    if (money > 0) Gold::GoldManager::getInstance().addGold(money);
    if (passLevel <= 0) return;
    std::vector<int>& passed = UserDataManager::GetInstance().levelSaveData->unlockChapterList;
    passed.resize(passLevel);
    std::iota(passed.begin(), passed.end(), 1);
}
