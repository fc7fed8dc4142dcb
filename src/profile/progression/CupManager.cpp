/*
 * Adds to the profile's trophies first, so that listeners and SaveToCould() run with the new
 * number.
 */
#include "profile/progression/CupManager.h"

#include "profile/store/PlayerDataBase.h"
#include "profile/store/UserDataManager.h"

void CupManager::AddCup(int g) {
    UserDataManager::GetInstance().TrophyNum += g;
    cupRefreshEvent();
    PlayerDataBase::Instance().SaveToCould();
}
