/*
 * Checks which ids RandomIntList can return when some are to be avoided. Each case draws many
 * times and compares the set of all results.
 */
#include "profile/common/RandomUtil.h"

#include "common/TestApp.h"
#include "profile/config/Suit.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using Ids = std::vector<int>;

template <class Draw> std::set<int> drawn(Draw draw) {
    TestApp game;
    std::set<int> all;
    // With 200 even draws from at most three ids, missing one is practically impossible.
    for (int i = 0; i < 200; ++i) all.insert(draw());
    return all;
}

TEST(RandomUtilTest, ExcludedIdsComeOnlyWhenNothingElseIsThere) {
    const auto draws = [](Ids exclude, Ids list) {
        // This overload takes the excluded ids first, the one with a single id takes it last.
        return drawn([&] { return RandomUtil::RandomIntList(exclude, list); });
    };
    EXPECT_EQ(draws({2}, {2, 5}), std::set({5}));
    EXPECT_EQ(draws({}, {1, 2, 3}), std::set({1, 2, 3}));
    EXPECT_EQ(draws({1, 2}, {1, 2}), std::set({1, 2}));
    EXPECT_EQ(draws({1}, {}), std::set({0}));
}

TEST(RandomUtilTest, APictureShowsSomethingElseThanBefore) {
    const auto draws = [](Ids list, int exclude) {
        return drawn([&] { return RandomUtil::RandomIntList(list, exclude); });
    };
    EXPECT_EQ(draws({4, 9}, 4), std::set({9}));
    EXPECT_EQ(draws({4, 9}, 9), std::set({4}));
    // An excluded id that is not in the list keeps out the last one instead.
    EXPECT_EQ(draws({1, 2, 3}, 5), std::set({1, 2}));
    EXPECT_EQ(draws({1, 2, 3}, 2), std::set({1, 3}));
    EXPECT_EQ(draws({7}, 7), std::set({7}));
    EXPECT_EQ(draws({}, 7), std::set({0}));
}

}  // namespace
