/*
 * Follows the gold of a player through spending, earning and the daily videos that pay gold.
 * Expected balances start from the 15 a new player has, and the prices of the videos come from the
 * SystemConfig table of EconomyTest. Restarts show what was stored, and a clock set by hand moves
 * the days.
 */
#include "profile/economy/GoldManager.h"

#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"
#include "profile/store/UserDataManager.h"

namespace {

using testing::ElementsAre;

struct GoldManagerTest : EconomyTest {
    static Gold::GoldManager& gold() { return Gold::GoldManager::getInstance(); }
    // The clock is given a time and an offset of 2 hours; taking off 7200 seconds first makes it
    // read exactly "local" there.
    static void setClock(DateTime local) { the<WallClock>().set(local.plusSeconds(-7200), 2); }
};

TEST_F(GoldManagerTest, NothingIsTakenFromWhoHasLess) {
    Ids heard;
    listen(gold().goldRefreshEvent, [&](int balance) { heard.push_back(balance); });
    // Neither refusal is heard below: the list holds just 15 - 15 = 0 and then 0 + 7 = 7.
    EXPECT_FALSE(gold().minusGold(16));
    EXPECT_FALSE(gold().minusGold(-1));
    EXPECT_TRUE(gold().minusGold(15));
    gold().addGold(7);
    EXPECT_THAT(heard, ElementsAre(0, 7));
    startAgain();
    EXPECT_EQ(gold().getGold(), 7);
    EXPECT_EQ(gold().allExpendGold, 15);
}

TEST_F(GoldManagerTest, AFullPurseStaysFull) {
    constexpr int most = std::numeric_limits<int>::max();
    // 15 more than the largest int would overflow, so the balance stops at that number. The total
    // spent below stops there too, after twice the maximum went out.
    gold().addGold(most);
    gold().addGold(most);
    EXPECT_EQ(gold().getGold(), most);
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(gold().minusGold(most));
        gold().addGold(most);
    }
    EXPECT_EQ(gold().allExpendGold, most);
}

TEST_F(GoldManagerTest, EveryDayBringsNewVideos) {
    // What counts is the local calendar day, not 24 hours: one minute over midnight is a new day,
    // 23 hours and 59 minutes within one are not.
    const struct {
        DateTime reset, now;
        bool isNew;
    } cases[] = {
        {{2025, 3, 5, 0}, {2025, 3, 5, 23, 59}, false}, {{2025, 3, 5, 23, 59}, {2025, 3, 6, 0}, true},
        {{2025, 3, 5, 9}, {2025, 4, 1, 9}, true},       {{2024, 12, 31, 9}, {2025, 1, 1, 9}, true},
        {{2025, 3, 5, 9}, {2025, 3, 4, 22}, false},  // flown to the west
        {{2035, 3, 5, 9}, {2025, 3, 5, 9}, false},   // the clock was wrong: from tomorrow on, as usual
        {{2035, 3, 5, 9}, {2025, 3, 6, 0}, false},
    };
    for (const auto& c : cases) {
        UserDataManager::GetInstance().buyGoldTime = c.reset;
        // With no videos left, a yes can come from a new day alone, which brings the 5 of
        // goldVideoTimesPerDay.
        UserDataManager::GetInstance().buyGoldTimes = 0;
        setClock(c.now);
        EXPECT_EQ(gold().canBuyGold(), c.isNew) << c.reset.text() << " to " << c.now.text();
        EXPECT_EQ(UserDataManager::GetInstance().buyGoldTimes, c.isNew ? 5 : 0);
        // After a no, this needs the earlier date to have been taken over. Otherwise a reset in
        // 2035 would block the videos for ten years.
        setClock(c.now.plusDays(1));
        EXPECT_TRUE(gold().canBuyGold()) << "a day after " << c.now.text();
    }
}

TEST_F(GoldManagerTest, EachVideoOfADayHasItsPrice) {
    int changes = 0;
    listen(gold().buyGoldCountChangeEvent, [&] { ++changes; });
    Ids paid;
    // One round more than there are videos: the sixth is priced 0 and changes no count.
    for (int i = 0; i < 6; ++i) {
        paid.push_back(gold().GetGoldReceived());
        gold().buyGold(paid.back());
    }
    EXPECT_THAT(paid, ElementsAre(60, 50, 40, 30, 20, 0));
    gold().buyGold(1000);
    EXPECT_EQ(gold().getGold(), 15 + 200) << "no video was left for the last one";
    EXPECT_EQ(changes, 5);
    EXPECT_EQ(asked("OnEventGetGoldByAds"), 5);
}

}  // namespace
