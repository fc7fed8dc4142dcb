#include "profile/ranked/RankManager.h"

#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/store/UserDataManager.h"

namespace {

using namespace Rank;
using testing::ElementsAre;

struct RankManagerTest : EconomyTest {
    // Nothing is owned, so that nothing is added to the points.
    RankManagerTest() {
        startWith({table("WeaponConfig", "id|source\n0\n1|GOLD\n"),
                   table("DivisionConfig", "id|dropKey|min|max|aiLevel\n"
                                           "0|1|0|0|1\n1|1|0|25|2\n2|1|25|50|3\n3|0|50|80|4\n4|0|80|120|5\n"),
                   table("DivisionRewardConfig",
                         "id|divisionId|rewardGold\n10|1|5\n20|2|40\n30|3|60\n40|4|100\n")});
    }
    static RankManager& ranked() { return RankManager::getInstance(); }
    static int points() { return ranked().getCurrRankPoint(); }
    void startAt(int points) {
        stored().setInt("USER_RANKPOINT_KEY", points);
        startAgain();
        ranked().gameStart();
    }
    // "W" and "L" for won and lost battles; answers how the points changed with each.
    static Ids fight(const std::string& battles) {
        Ids changes;
        for (const char battle : battles) {
            const int before = points();
            battle == 'W' ? ranked().win() : ranked().loss();
            changes.push_back(points() - before);
        }
        return changes;
    }
};

TEST_F(RankManagerTest, PointsSayTheDivision) {
    const std::pair<int, int> cases[] = {{0, 1},  {24, 1},  {25, 2},  {79, 3},
                                         {80, 4}, {119, 4}, {120, 4}, {std::numeric_limits<int>::max(), 4}};
    for (const auto& [points, rank] : cases) {
        startAt(points);
        EXPECT_EQ(ranked().getCurrRank(), rank) << points;
        EXPECT_EQ(ranked().getRankAI(), rank + 1) << points;
    }
}

TEST_F(RankManagerTest, TheTopDivisionIsReachedAndKept) {
    startAt(79);
    Ids heard;
    listen(ranked().onDivisionAcquired, [&](int rank) { heard.push_back(rank); });
    EXPECT_THAT(fight("WWWW"), ElementsAre(10, 12, 14, 5)) << "no points beyond the last division";
    EXPECT_EQ(ranked().GetRankPointInfos().back().rankPoint, 17);
    EXPECT_THAT(heard, ElementsAre(4));
    EXPECT_TRUE(ranked().canReveiveReward(40));
    startAgain();
    EXPECT_EQ(ranked().getCurrRank(), 4);

    startWith({table("DivisionConfig", "id|dropKey|min|max\n0|1|0|0\n1|1|0|25\n2|1|25|30\n")});
    startAt(24);
    fight("W");
    EXPECT_EQ(ranked().getCurrRank(), 2) << "who jumps over it is in it too";
    EXPECT_EQ(points(), 30);
}

TEST_F(RankManagerTest, StreaksCountMore) {
    startAt(55);
    EXPECT_THAT(fight("WWLLW"), ElementsAre(10, 12, -10, -12, 10));
    Ids lines;
    for (const RankPointInfo& info : ranked().GetRankPointInfos())
        lines.push_back(static_cast<int>(info.rpt));
    EXPECT_THAT(lines, ElementsAre(1, 2, 1, 2, 1));
    EXPECT_EQ(ranked().ballteEndScore(), 10);
    EXPECT_EQ(ranked().getRankAddRate(), 0);
    EXPECT_EQ(ranked().getPreRankPoint(), 55);
    EXPECT_EQ(ranked().getPreRank(), 3);
}

TEST_F(RankManagerTest, BattlesOutsideOfASeriesCountToo) {
    startAt(300);
    EXPECT_THAT(fight("LLLLLLL"), ElementsAre(-10, -12, -14, -17, -20, -20, -20));
}

TEST_F(RankManagerTest, LowDivisionsForgiveLosses) {
    startAt(30);
    EXPECT_THAT(fight("L"), ElementsAre(0));
    EXPECT_EQ(ranked().GetRankPointInfos()[0].rankPoint, -10);
    EXPECT_EQ(ranked().GetRankPointInfos()[1].rpt, RankPointType::Protect);
    EXPECT_EQ(ranked().ballteEndScore(), 0);
}

// With doubles, 70 weapons would bring 25.
TEST_F(RankManagerTest, OwnedWeaponsAddPoints) {
    const struct {
        int owned;
        bool hasGlory;
        int gained, rate;
    } cases[] = {{0, false, 10, 0},    {1, false, 11, 10},   {30, false, 16, 61},
                 {70, false, 24, 140}, {81, false, 27, 170}, {25, true, 25, 150}};
    for (const auto& c : cases) {
        std::string rows = "id|source\n0\n";
        for (int id = 1; id <= c.owned; ++id) rows += fmt::format("{}|DEFAULT\n", id);
        stored().removeAll();
        startWith({table("WeaponConfig", rows)});
        ranked().gameStart();
        if (c.hasGlory) ranked().activeRankBuff(RankBuffType::KratosGlory);
        ranked().win();
        EXPECT_EQ(ranked().GetRankPointInfos()[0].rankPoint, c.gained) << c.owned << " weapons";
        EXPECT_EQ(ranked().getRankAddRate(), c.rate) << c.owned << " weapons";
    }
}

TEST_F(RankManagerTest, ASeriesHasFiveBattles) {
    const struct {
        const char* battles;
        const char* page;
    } cases[] = {
        {"WLWLW", "ShowRankSuccessView"}, {"WWLLL", "ShowRankFailView"}, {"LLLLL", "ShowRankFailView"}};
    for (const auto& c : cases) {
        startAt(55);
        EXPECT_FALSE(std::string(c.battles).find('W') == 0 ? ranked().win() : ranked().loss());
        fight(std::string(c.battles).substr(1, 3));
        EXPECT_FALSE(ranked().isSeriesOver());
        EXPECT_TRUE(c.battles[4] == 'W' ? ranked().win() : ranked().loss());
        EXPECT_TRUE(ranked().isSeriesOver());
        ranked().showSeriesEnd();
        EXPECT_EQ(asked(c.page), 1) << c.battles;
    }
}

TEST_F(RankManagerTest, ADivisionPaysOnce) {
    startAt(0);
    EXPECT_THAT(*UserDataManager::GetInstance().rankRewards, ElementsAre(10)) << "he is in the first one";
    startAt(45);
    fight("W");
    EXPECT_THAT(*UserDataManager::GetInstance().rankRewards, ElementsAre(10, 20, 30));
    ranked().receiveReward(20);
    ranked().receiveReward(20);
    ranked().receiveReward(99);
    startAgain();
    EXPECT_EQ(Gold::GoldManager::getInstance().getGold(), 15 + 40);
    EXPECT_TRUE(ranked().hasReceivedReward(20));
    EXPECT_FALSE(ranked().canReveiveReward(20));
    fight("LW");
    EXPECT_THAT(*UserDataManager::GetInstance().rankRewards, ElementsAre(10, 30)) << "fallen and risen again";
}

TEST_F(RankManagerTest, TheAegisMakesLossesFree) {
    startAt(55);
    ranked().activeRankBuff(RankBuffType::KratosAegis);
    EXPECT_THAT(fight("WLW"), ElementsAre(10, 0, 10)) << "the row of wins still ends";
    EXPECT_EQ(ranked().GetRankPointInfos().size(), 2);
}

TEST_F(RankManagerTest, ABuffLastsHalfAnHour) {
    const DateTime start(2025, 3, 5, 23, 50);
    the<WallClock>().set(start);
    const auto isOver = [] { return ranked().getRankBuffByType(RankBuffType::KratosGlory).Over(); };
    EXPECT_TRUE(isOver());
    EXPECT_FALSE(stored().has("USER_RANK_BUFFS_KEY"));
    EXPECT_TRUE(ranked().activeRankBuff(RankBuffType::KratosGlory));
    EXPECT_EQ(stored().getText("USER_RANK_BUFFS_KEY"),
              R"({"buffType":0,"countType":0,"count":0,"time":"2025030523:50:00"}@)"
              R"({"buffType":1,"countType":0,"count":0,"time":"0001010100:00:00"})");
    startAgain();
    the<WallClock>().set(start.plusSeconds(1800.5));
    EXPECT_FALSE(isOver());
    EXPECT_FALSE(ranked().activeRankBuff(RankBuffType::KratosGlory)) << "it goes on as it is";
    the<WallClock>().set(start.plusSeconds(1801));
    EXPECT_TRUE(isOver());
    EXPECT_TRUE(ranked().getRankBuffByType(RankBuffType::KratosAegis).Over());
    EXPECT_TRUE(ranked().activeRankBuff(RankBuffType::KratosGlory));
}

TEST_F(RankManagerTest, ABuffThatBeganInTheFutureLastsHalfAnHourFromNow) {
    const auto isOver = [] { return ranked().getRankBuffByType(RankBuffType::KratosAegis).Over(); };
    the<WallClock>().set({2036, 3, 5});
    ranked().activeRankBuff(RankBuffType::KratosAegis);
    for (const int minute : {0, 20, 31}) {
        startAgain();
        the<WallClock>().set(DateTime(2026, 3, 5, 12, minute));
        EXPECT_EQ(isOver(), minute > 30) << minute;
    }
}

TEST_F(RankManagerTest, SomeBuffsLastForBattles) {
    stored().setText("USER_RANK_BUFFS_KEY", R"({"buffType":1,"countType":1,"count":2})");
    startAt(75);
    EXPECT_THAT(fight("LLL"), ElementsAre(0, -12, -14)) << "the battle itself counts first";
    ranked().activeRankBuff(RankBuffType::KratosAegis);
    EXPECT_EQ(ranked().getRankBuffByType(RankBuffType::KratosAegis).SaveData(),
              R"({"buffType":1,"countType":1,"count":2,"time":""})");
}

TEST_F(RankManagerTest, DamagedBuffsAreOver) {
    for (const char* text :
         {"?", "@@", "{}", "[1]", R"({"buffType":7,"time":"soon"}@{"buffType":"x"}@null)"}) {
        stored().setText("USER_RANK_BUFFS_KEY", text);
        startAgain();
        for (const RankBuffType type : {RankBuffType::KratosGlory, RankBuffType::KratosAegis}) {
            EXPECT_TRUE(ranked().getRankBuffByType(type).Over()) << text;
            EXPECT_TRUE(ranked().activeRankBuff(type)) << text;
        }
    }
}

TEST_F(RankManagerTest, MissingTablesStopNothing) {
    startWith({table("DivisionConfig", "id"), table("DivisionRewardConfig", "id"),
               table("SystemConfig", "field|value")});
    ranked().gameStart();
    EXPECT_THAT(fight("WLWLWLL"), testing::Each(0));
    EXPECT_EQ(ranked().getRankAI(), 1);
    EXPECT_EQ(ranked().getRankAddRate(), 0);
}

}  // namespace
