#include "platform/analytics/BusinessTrackEvent.h"

#include "engine/time/WallClock.h"
#include "platform/Reported.h"
#include "profile/ProfileTest.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct BusinessTrackEventTest : ProfileTest {
    static BusinessTrackEvent& track() { return BusinessTrackEvent::instance(); }
    void start(DateTime now) {
        startAgain();
        the<WallClock>().set(now);
        track().OnInit();
    }
};

const DateTime installed(2025, 3, 30, 12);

TEST_F(BusinessTrackEventTest, EachIsReportedSoManyTimesOverAllRuns) {
    struct Case {
        void (BusinessTrackEvent::*report)();
        std::string milestone;
        int most;
    };
    const Case cases[] = {{&BusinessTrackEvent::OnEventShowAds, "TF_adintcompleted_", 11},
                          {&BusinessTrackEvent::OnEventBuyWeaponByGold, "TF_weaponbuy_", 5},
                          {&BusinessTrackEvent::OnEventBuySkinByGold, "TF_skinbuy_", 5}};
    for (const Case& c : cases) {
        std::vector<std::string> all, expected;
        for (int i = 1; i <= c.most + 2; ++i) {
            if (i == 3) start(installed);
            Reported reported;
            (track().*c.report)();
            for (const std::string& event : reported.events) all.push_back(event);
            if (i <= c.most) expected.push_back(c.milestone + std::to_string(i));
        }
        EXPECT_EQ(all, expected);
    }
}

TEST_F(BusinessTrackEventTest, TheFirstTeamBattleAndTheFirstGrades) {
    Reported reported;
    track().OnEventFirstTeamBattle();
    track().OnEventFirstTeamBattle();
    track().OnEventLevelUp(10);
    track().OnEventLevelUp(11);
    EXPECT_THAT(reported.events, ElementsAre("TF_teamstart", "TF_levelup_10"));
}

TEST_F(BusinessTrackEventTest, TheSameDuelOfTwoCountsOnce) {
    Reported reported;
    for (const int duels : {1, 1, 2}) track().OnEventPKResult(duels);
    EXPECT_THAT(reported.events, ElementsAre("TF_realpk_1", "TF_realpk_2"));
}

TEST_F(BusinessTrackEventTest, MinutesOfPlayAreReportedWithTheNextResult) {
    start(installed);
    Reported reported;
    const auto after = [&](int seconds) {
        the<WallClock>().set(installed.plusSeconds(seconds));
        track().OnEventPlayTime();
        return reported.take();
    };
    EXPECT_THAT(after(1199), IsEmpty());
    EXPECT_THAT(after(1200), ElementsAre("TF_playtime_20"));
    EXPECT_THAT(after(1799), IsEmpty());
    EXPECT_THAT(after(4000), ElementsAre("TF_playtime_30"));
    EXPECT_THAT(after(4001), ElementsAre("TF_playtime_40"));
    EXPECT_THAT(after(9000), IsEmpty());
}

TEST_F(BusinessTrackEventTest, ComingBackTheNextDayCountsOnce) {
    const auto run = [&](DateTime now) {
        startAgain();
        the<WallClock>().set(now);
        Reported reported;
        track().OnEventSceondLaunch();  // comes before the start is through
        track().OnInit();
        track().OnEventSecondLaunchPlay();
        return reported.events;
    };
    EXPECT_THAT(run(installed), IsEmpty());
    EXPECT_THAT(run(installed.plusSeconds(3600)), IsEmpty());
    EXPECT_THAT(run(installed.plusDays(1)), ElementsAre("TF_day1", "TF_day1_playover"));
    EXPECT_THAT(run(installed.plusDays(1)), IsEmpty());
}

}  // namespace
