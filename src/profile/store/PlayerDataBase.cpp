/*
 * Takes a snapshot of the stored progress, stamps it and sends it off as JSON.
 */
#include "profile/store/PlayerDataBase.h"

#include "engine/store/Preferences.h"
#include "engine/store/Records.h"
#include "neighbours/Neighbours.h"
#include "profile/common/DateUtil.h"

void PlayerDataBase::SaveToCould() {
    if (cloud().Authenticated()) {
        PlayerData snapshot;
        snapshot.DiskToCloud();
        snapshot._timestamp = GetTimestamp();
        cloud().SaveToCloud(toJson(snapshot));
    }
    // This is noted without a sign-in too.
    the<Preferences>().setInt("TIMESTAMP_KEY", GetTimestamp());
}

int PlayerDataBase::GetTimestamp() const {
    const int64_t seconds = Common::DateUtil::GetTimeStamp(true);
    // The cast would change a number above 2147483647, so the range is checked first.
    if (std::in_range<int>(seconds)) return static_cast<int>(seconds);
    logError("GetTimeStampSecond Error = {}", seconds);
    return 0;
}
