#include "profile/economy/DuelWeaponManager.h"

#include "profile/common/RandomUtil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"

namespace Weapon {

bool DuelWeaponManager::isUsed(int weaponNum) const {
    return contains(UserDataManager::GetInstance().duelWeaponList(), weaponNum);
}

int DuelWeaponManager::getRankWeapon() const {
    const std::vector<int> weapons = UserDataManager::GetInstance().duelWeaponList();
    return weapons.empty() ? WeaponManager::fallbackWeapon : RandomUtil::RandomIntList({}, weapons);
}

bool DuelWeaponManager::setRankUsedWeapons(const std::vector<int>& ids) const {
    return std::cmp_less_equal(ids.size(),
                               ConfigsManager::getInstance().GetSystemConfig().divisionWeaponLimit);
}

}  // namespace Weapon
