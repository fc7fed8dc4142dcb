/*
 * Checks that event parameters are recycled through one pool and that events reach the installed
 * GameAnalytics with their values intact. The first two tests follow a pointer from Get, through
 * onEvent or Release, back to the next Get. The last one reads the events as Reported flattens
 * them into text.
 */
#include "platform/analytics/StatUtil.h"

#include "common/TestApp.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "platform/analytics/GameAnalytics.h"

#include <gmock/gmock.h>

using Common::AnalysisParamPool;
using Common::StatUtil;
using testing::ElementsAre;

namespace {

TEST(StatUtilTest, ParametersGoBackToThePoolAndAreHandedOutEmpty) {
    const TestApp app;
    Analytics::Parameters* const used = AnalysisParamPool::Get();
    (*used)["grade_num"] = "l_1";
    StatUtil::onEvent("pass_show", used);
    StatUtil::onEvent("gt_1_startup");  // takes the same ones, and puts them back
    Analytics::Parameters* const next = AnalysisParamPool::Get();
    // The grade_num set above must be gone, or it would leak into the next event that takes this
    // map.
    EXPECT_EQ(next, used);
    EXPECT_TRUE(next->empty());
    EXPECT_NE(AnalysisParamPool::Get(), next) << "these are still in use";
}

TEST(StatUtilTest, ReleasingTwiceKeepsOneAndIsNamedInTheLog) {
    const TestApp app;
    Analytics::Parameters* const released = AnalysisParamPool::Get();
    AnalysisParamPool::Release(released);
    AnalysisParamPool::Release(released);
    EXPECT_EQ(app.log.size(), 1u);
    // Had the second release stored the pointer again, both of these calls would return it and two
    // users would write into one map.
    EXPECT_EQ(AnalysisParamPool::Get(), released);
    EXPECT_NE(AnalysisParamPool::Get(), released);
}

TEST(StatUtilTest, EventsOfLowerRoomsArriveToo) {
    const TestApp app;
    the<Neighbours>().analytics = std::make_unique<GameAnalytics>();
    const Reported reported;
    analytics().onEvent("solo_end", {{"weapon_use", "S1_3_4"}, {"enter_type", "E_win"}});
    analytics().OnLevelPassClaimEvent("pass_claim", 1, 7);
    EXPECT_THAT(reported.events, ElementsAre("solo_end weapon_use=S1_3_4 enter_type=E_win",
                                             "pass_claim enter_type=e_1 param1=p_7"));
}

}  // namespace
