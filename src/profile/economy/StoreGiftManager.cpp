#include "profile/economy/StoreGiftManager.h"

#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "profile/store/UserDataManager.h"

void StoreGiftManager::load() {
    const DateTime now = the<WallClock>().local();
    newUserEndTime = StoredAs<int64_t>::read("NEW_USER_GIFT_TIME_KEY", now.midnight().plusDays(3).ticks());
    if (newUserEndTime <= now.ticks()) newUserEndTime = 0;
}

bool StoreGiftManager::IsStoreGiftShow(StoreGiftType storeGiftType) const {
    return the<Global>().IAP_ENABLE && storeGiftType == StoreGiftType::NoAds &&
           !UserDataManager::GetInstance().banAds;
}

void StoreGiftManager::OpenStoreGiftDialog(int shopID) {
    screens().ShowStoreGiftDialog(shopID);
}
