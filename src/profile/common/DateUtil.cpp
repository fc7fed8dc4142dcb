#include "profile/common/DateUtil.h"

#include "engine/time/WallClock.h"

#include <cmath>

namespace Common {

namespace {
const DateTime _initTime(1970, 1, 1);
}

int64_t DateUtil::GetTimeStamp(bool inSeconds) {
    return GetTimeStamp(the<WallClock>().utc(), inSeconds);
}

int64_t DateUtil::GetTimeStamp(DateTime date, bool inSeconds) {
    return std::llrint(date.secondsSince(_initTime) * (inSeconds ? 1 : 1000));
}

DateTime DateUtil::GetFromTimeStamp(int64_t milliseconds) {
    return the<WallClock>().toLocal(_initTime.plusSeconds(static_cast<double>(milliseconds) / 1000));
}

DateTime DateUtil::GetFromTimeStampSeconds(int64_t seconds) {
    return the<WallClock>().toLocal(_initTime.plusSeconds(static_cast<double>(seconds)));
}

DateUtil::TimeRemain DateUtil::CountTimeRemain(DateTime before, DateTime now, const TimeRemain& timeRemain) {
    if (before == DateTime()) return {};
    const int64_t span =
        timeRemain.day * 86400 + timeRemain.hours * 3600 + timeRemain.min * 60 + timeRemain.sec;
    const int64_t rest = span - std::llrint(now.secondsSince(before));
    if (rest <= 0) return {};
    return {rest / 86400, rest / 3600 % 24, rest / 60 % 60, rest % 60};
}

}  // namespace Common
