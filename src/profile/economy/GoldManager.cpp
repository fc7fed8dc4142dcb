#include "profile/economy/GoldManager.h"

#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/common/restsUntil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/store/UserDataManager.h"

namespace Gold {

int GoldManager::getGold() const {
    return UserDataManager::GetInstance().gold;
}

void GoldManager::addGold(int g) {
    UserDataManager::GetInstance().gold += g;
    goldRefreshEvent(getGold());
}

bool GoldManager::minusGold(int g) {
    if (g < 0 || getGold() < g) return false;
    UserDataManager::GetInstance().gold -= g;
    allExpendGold += g;
    goldRefreshEvent(getGold());
    return true;
}

void GoldManager::checkBuyGoldTime() {
    UserDataManager& profile = UserDataManager::GetInstance();
    const DateTime now = the<WallClock>().local();
    if (restsUntil(profile.buyGoldTime, now).midnight() == now.midnight()) return;
    profile.buyGoldTime = now;
    profile.buyGoldTimes = ConfigsManager::getInstance().GetSystemConfig().goldVideoTimesPerDay;
}

bool GoldManager::canBuyGold() {
    checkBuyGoldTime();
    return UserDataManager::GetInstance().buyGoldTimes > 0;
}

int GoldManager::GetGoldReceived() const {
    const SystemConfig& system = ConfigsManager::getInstance().GetSystemConfig();
    switch (UserDataManager::GetInstance().buyGoldTimes) {
        case 5: return system.gold1ByVideo;
        case 4: return system.gold2ByVideo;
        case 3: return system.gold3ByVideo;
        case 2: return system.gold4ByVideo;
        case 1: return system.gold5ByVideo;
        default: return 0;
    }
}

void GoldManager::buyGold(int gold) {
    if (!canBuyGold()) return;
    addGold(gold);
    analytics().OnEventGetGoldByAds();
    --UserDataManager::GetInstance().buyGoldTimes;
    buyGoldCountChangeEvent();
}

}  // namespace Gold
