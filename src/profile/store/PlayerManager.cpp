/*
 * Moves the time of the last visit back by one, notes the new one and tells the listeners once it
 * is stored.
 */
#include "profile/store/PlayerManager.h"

#include "profile/common/DateUtil.h"
#include "profile/store/UserDataManager.h"

void PlayerNameSpace::PlayerManager::login() {
    using Common::DateUtil;
    UserDataManager& profile = UserDataManager::GetInstance();
    LoginSaveData& logins = *profile.loginSaveData;
    logins.lastLoginTime = logins.loginTime;
    logins.loginTime = DateUtil::GetTimeStamp(false);
    const DateTime last = DateUtil::GetFromTimeStamp(logins.lastLoginTime);
    // Midnights are compared, not hours: 23:50 and then 00:10 counts a day, 08:00 and then 20:00
    // does not.
    if (DateUtil::GetFromTimeStamp(logins.loginTime).midnight() > last.midnight()) countUp(logins.loginDays);
    profile.SaveLoginSaveData();
    onLogined(logins.loginTime);
}
