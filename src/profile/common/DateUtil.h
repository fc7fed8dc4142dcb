#pragma once
#include "engine/prelude.h"
#include "engine/time/DateTime.h"

namespace Common {

// Time stamps, which count from the beginning of 1970, and how much is left of a waiting time.
struct DateUtil {
    static int64_t GetTimeStamp(bool inSeconds);  // of now, in UTC; else in milliseconds
    static int64_t GetTimeStamp(DateTime date, bool inSeconds);
    // What the player's clock showed then.
    static DateTime GetFromTimeStamp(int64_t milliseconds);
    static DateTime GetFromTimeStampSeconds(int64_t seconds);

    struct TimeRemain {
        int64_t day = 0, hours = 0, min = 0, sec = 0;
        bool isZero() const { return *this == TimeRemain(); }
        bool operator==(const TimeRemain&) const = default;
    };
    // What is left of a span that began at `before`; nothing when that is never.
    static TimeRemain CountTimeRemain(DateTime before, DateTime now, const TimeRemain& timeRemain);
};

}  // namespace Common
