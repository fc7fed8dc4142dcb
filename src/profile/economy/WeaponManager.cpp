#include "profile/economy/WeaponManager.h"

#include "engine/base/Texts.h"
#include "engine/store/Preferences.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "profile/store/PlayerDataBase.h"

#include <algorithm>

namespace Weapon {

namespace {

constexpr const char* ownedKey = "player.weapons";

const std::vector<WeaponConfig::Weapon>& table() {
    return ConfigsManager::getInstance().GetWeaponConfig().weapons;
}

// Tables grow and shrink between versions of the game.
bool exists(int id) {
    return id > 0 && static_cast<size_t>(id) < table().size();
}

bool holds(const std::vector<int>& list, int id) {
    return std::find(list.begin(), list.end(), id) != list.end();
}

}  // namespace

void WeaponManager::load() {
    Preferences& stored = the<Preferences>();
    const std::string owned = stored.getText(ownedKey);
    if (owned.empty()) {
        unlockedList = getDefaultWeapons();
        stored.setText(ownedKey, joinNumbers(unlockedList, ','));
        return;
    }
    const auto add = [this](int id) {
        if (!holds(unlockedList, id)) unlockedList.push_back(id);
    };
    for (const int id : splitNumbers(owned, ','))
        if (exists(id)) add(id);
    for (const WeaponConfig::Weapon& weapon : table())
        if (weapon.id != 0 && weapon.source == UnlockItemSource::DEFAULT && !weapon.isDisable) add(weapon.id);
}

std::vector<int> WeaponManager::getDefaultWeapons() const {
    std::vector<int> ids;
    for (const WeaponConfig::Weapon& weapon : table())
        if (weapon.id != 0 && weapon.source == UnlockItemSource::DEFAULT) ids.push_back(weapon.id);
    return ids;
}

bool WeaponManager::isLocked(int weaponNum) const {
    return weaponNum != 0 && !holds(unlockedList, weaponNum);
}

void WeaponManager::unlock(int weaponNum) {
    if (!exists(weaponNum)) return;
    if (isLocked(weaponNum)) unlockedList.push_back(weaponNum);
    the<Preferences>().setText(ownedKey, joinNumbers(unlockedList, ','));
    the<Preferences>().setText("PLAYERUNLOCKWEAPONS", "1");
    analytics().OnAutoSaveEvent("auto_save", "2");
    PlayerDataBase::Instance().SaveToCould();
    weaponUnlockEvent(weaponNum);
}

std::vector<int> WeaponManager::getUnlockedWeapoinList(bool isWifi) const {
    std::vector<int> ids;
    for (const int id : unlockedList)
        if (!table()[id].isDisable && (table()[id].isWifi || !isWifi)) ids.push_back(id);
    std::sort(ids.begin(), ids.end(), [](int a, int b) { return table()[a].index < table()[b].index; });
    return ids;
}

}  // namespace Weapon
