/*
 * Checks the arithmetic of DateUtil: the time left of a span, and the conversion between dates and
 * time stamps. Expected values are worked out by hand against a set clock.
 */
#include "profile/common/DateUtil.h"

#include "common/TestApp.h"
#include "engine/time/WallClock.h"

#include <gtest/gtest.h>

namespace {

using Common::DateUtil;
using Remain = DateUtil::TimeRemain;

TEST(DateUtilTest, SaysHowMuchIsLeft) {
    const DateTime start(2025, 3, 5, 23);
    const auto left = [&](double elapsed, const Remain& span) {
        return DateUtil::CountTimeRemain(start, start.plusSeconds(elapsed), span);
    };
    EXPECT_EQ(left(90, {.day = 1}), (Remain{0, 23, 58, 30}));
    // 61 minutes are 1 hour and 1 minute, and the resulting 31 hours are 1 day and 7 hours, which
    // makes 4 days, 7:01:01.
    EXPECT_EQ(left(0, {3, 30, 61, 1}), (Remain{4, 7, 1, 1}));
    EXPECT_TRUE(left(86400, {.day = 1}).isZero());
    EXPECT_TRUE(left(1e9, {.day = 1}).isZero());
    EXPECT_EQ(left(-60, {.hours = 1}), (Remain{0, 1, 1, 0})) << "the clock was set back";
    EXPECT_TRUE(DateUtil::CountTimeRemain(DateTime(), DateTime(), {.day = 1}).isZero()) << "it never began";
}

TEST(DateUtilTest, TimeStampsCountFrom1970) {
    TestApp game;
    the<WallClock>().set(DateTime(2001, 9, 9, 1, 46, 40).plusSeconds(0.75), 2);
    // Seconds are rounded, so 1000000000.75 becomes 1000000001, while milliseconds keep the
    // fraction.
    EXPECT_EQ(DateUtil::GetTimeStamp(true), 1000000001);
    EXPECT_EQ(DateUtil::GetTimeStamp(false), 1000000000750);
    EXPECT_EQ(DateUtil::GetTimeStamp(DateTime(1970, 1, 2), true), 86400);
    // Reading a stamp adds the clock's offset of 2 hours, which turns 1:46:40 into 3:46:40.
    EXPECT_EQ(DateUtil::GetFromTimeStampSeconds(1000000000), DateTime(2001, 9, 9, 3, 46, 40));
    EXPECT_EQ(DateUtil::GetFromTimeStamp(1000000000000), DateTime(2001, 9, 9, 3, 46, 40));
}

}  // namespace
