#include "engine/time/DateTime.h"

#include "common/TestApp.h"
#include "engine/time/WallClock.h"

#include <gtest/gtest.h>

namespace {

TEST(DateTimeTest, TextsGoBothWays) {
    const std::pair<DateTime, const char*> cases[] = {
        {DateTime(), "0001010100:00:00"},
        {DateTime(2024, 2, 29, 23, 59, 58), "2024022923:59:58"},
        {DateTime(9999, 12, 31, 1, 2, 3), "9999123101:02:03"},
    };
    for (const auto& [date, text] : cases) {
        EXPECT_EQ(date.text(), text);
        EXPECT_EQ(DateTime::parse(text), date);
    }
    EXPECT_EQ(DateTime(1970, 1, 1).ticks(), 621355968000000000);
}

TEST(DateTimeTest, WrongTextsGiveNothing) {
    for (const char* wrong :
         {"", "0", "2024022923:59", "2024022923:59:588", "2023022900:00:00", "2024130100:00:00",
          "2024010124:00:00", "2024010100:60:00", "2024010100:00:60", "0000010100:00:00", "2024-1-100:00:00",
          " 024010100:00:00", "2024010100-00-00", "+024010100:00:00", "20240101-1:00:00"})
        EXPECT_FALSE(DateTime::parse(wrong)) << wrong;
}

TEST(DateTimeTest, ArithmeticCrossesMonthsAndStopsAtTheEnds) {
    const DateTime date(2024, 2, 28, 18, 30);
    EXPECT_EQ(date.plusDays(2), DateTime(2024, 3, 1, 18, 30));
    EXPECT_EQ(date.midnight().plusDays(1), DateTime(2024, 2, 29));
    EXPECT_EQ(date.plusSeconds(-0.5).secondsSince(date), -0.5);
    EXPECT_EQ(DateTime().plusDays(-1), DateTime());
    EXPECT_EQ(date.plusDays(INT32_MAX), date.plusSeconds(1e300));
    EXPECT_EQ(DateTime::ofTicks(INT64_MAX).parts().year, 9999);
    EXPECT_EQ(DateTime::ofTicks(-5), DateTime());
}

TEST(WallClockTest, GoesWithTheFramesFromTheDateThatIsSet) {
    TestApp app;
    WallClock& clock = the<WallClock>();
    const DateTime first = clock.utc();
    app.steps(50);
    EXPECT_EQ(clock.utc().secondsSince(first), 1);
    clock.set(DateTime(2024, 12, 31, 20), 8);
    app.steps(100);
    EXPECT_EQ(clock.utc(), DateTime(2024, 12, 31, 20, 0, 2));
    EXPECT_EQ(clock.local(), DateTime(2025, 1, 1, 4, 0, 2));
}

TEST(WallClockTest, GoesByTheDeviceWhenSomebodyPlays) {
    setenv("TZ", "America/New_York", 1);
    tzset();
    {
        const TestApp app(AppSettings{.live = true});
        const WallClock& clock = the<WallClock>();
        const auto now = static_cast<double>(time(nullptr));
        EXPECT_NEAR(clock.utc().secondsSince(DateTime(1970, 1, 1)), now, 2);
        EXPECT_EQ(clock.toLocal(DateTime(2024, 1, 1)), DateTime(2023, 12, 31, 19));
        EXPECT_EQ(clock.toLocal(DateTime(2024, 7, 1)), DateTime(2024, 6, 30, 20));
        EXPECT_EQ(clock.toLocal(DateTime()), DateTime());
    }
    unsetenv("TZ");
    tzset();
}

}  // namespace
