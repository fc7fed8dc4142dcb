#include "platform/ads/InterstitialAdDisplayConditions.h"

#include "engine/time/WallClock.h"
#include "profile/ProfileTest.h"

using Ad::InterstitialAdDisplayConditions;
using State = InterstitialAdDisplayConditions::InterstitialAdConditionState;

namespace {

struct ConditionsTest : ProfileTest {
    const DateTime begin{2025, 3, 1, 12};
    static int state(const InterstitialAdDisplayConditions& conditions) {
        return static_cast<int>(conditions.GetCurrentConditionState());
    }
    std::vector<int> statesAfter(const InterstitialAdDisplayConditions& conditions,
                                 std::initializer_list<int> seconds) const {
        std::vector<int> states;
        for (const int s : seconds) {
            the<WallClock>().set(begin.plusSeconds(s));
            states.push_back(state(conditions));
        }
        return states;
    }
};

TEST_F(ConditionsTest, TheFirstOfAnInstallationHasStatesOfItsOwn) {
    the<WallClock>().set(begin);
    InterstitialAdDisplayConditions conditions;
    EXPECT_EQ(statesAfter(conditions, {0, 4, 5, 99, 100}), (std::vector{4, 4, 1, 1, 0}));
    the<WallClock>().set(begin);
    conditions.InterstitialDisplayed();
    EXPECT_EQ(statesAfter(conditions, {6, 99, 100}), (std::vector{2, 2, 5}));

    startAgain();
    the<WallClock>().set(begin);
    const InterstitialAdDisplayConditions later;
    EXPECT_EQ(statesAfter(later, {0, 5, 100}), (std::vector{4, 2, 5}));
}

TEST_F(ConditionsTest, EachWaitHasItsOwnLength) {
    the<WallClock>().set(begin);
    InterstitialAdDisplayConditions conditions(30, 60, 2);
    EXPECT_EQ(statesAfter(conditions, {29, 30}), (std::vector{1, 0}));
    conditions.InterstitialDisplayed();
    EXPECT_EQ(statesAfter(conditions, {89, 90}), (std::vector{2, 5}));
    conditions.RewardedVideoDisplayed();
    EXPECT_EQ(statesAfter(conditions, {94, 95}), (std::vector{4, 5}));
    EXPECT_EQ(conditions.ToString(), "Ads conditions set to: 30/60/2");
}

TEST_F(ConditionsTest, AClockThatIsSetBackOnlyMakesItWait) {
    the<WallClock>().set(begin);
    const InterstitialAdDisplayConditions conditions;
    the<WallClock>().set(begin.plusDays(-1));
    EXPECT_FALSE(conditions.AreConditionsMet());
}

}  // namespace
