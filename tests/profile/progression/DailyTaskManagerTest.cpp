#include "profile/progression/DailyTaskManager.h"

#include "engine/time/WallClock.h"
#include "profile/ProfileTest.h"
#include "profile/progression/CupManager.h"
#include "profile/store/UserDataManager.h"

#include <set>

namespace {

using Duel::DuelType;

class DailyTaskManagerTest : public ProfileTest {
protected:
    static constexpr const char* table = "Configs/TaskConfig.tsv";

    // One task: two wins with weapon 7 against a normal computer.
    DailyTaskManagerTest() { startWith({{table, "id\tweapon\tAI\twin\treward\n1\t7\t2\t2\t50"}}); }

    static DailyTaskManager& daily() { return DailyTaskManager::GetInstance(); }
    static void clock(DateTime local) { the<WallClock>().set(local); }
    void startAt(DateTime local) {
        startAgain();
        clock(local);
    }
    static int gold() { return UserDataManager::GetInstance().gold; }
};

TEST_F(DailyTaskManagerTest, OnlyTheWantedWinsCountAndItPaysOnce) {
    const struct {
        DuelType mode;
        int aiLevel, weapon;
        bool counts;
    } cases[] = {{DuelType::One, 4, 7, true},  {DuelType::One, 6, 7, true},  {DuelType::One, 3, 7, false},
                 {DuelType::One, 7, 7, false}, {DuelType::One, 5, 8, false}, {DuelType::Two, 5, 7, false}};
    for (const auto& c : cases) {
        daily().curTaskFinishCount = 0;
        daily().CheckTaskFinish(c.mode, c.aiLevel, c.weapon);
        EXPECT_EQ(daily().curTaskFinishCount, c.counts) << c.aiLevel << ' ' << c.weapon;
    }
    daily().curTaskFinishCount = 1;
    for (int i = 0; i < 3; ++i) daily().CheckTaskFinish(DuelType::One, 5, 7);
    EXPECT_TRUE(daily().taskFinsh);
    EXPECT_EQ(gold(), 15 + 50);
    EXPECT_EQ(asked("OpenLevelPassRewardView"), 1);
}

TEST_F(DailyTaskManagerTest, MidnightBringsANewTask) {
    startAt({2024, 3, 5, 23, 0, 0});
    daily().RefreshTask();
    EXPECT_EQ(daily().refreshCount, 2);
    for (int i = 0; i < 2; ++i) daily().CheckTaskFinish(DuelType::One, 5, 7);

    startAt({2024, 3, 5, 23, 59, 59});
    EXPECT_TRUE(daily().taskFinsh) << "the same day goes on";
    EXPECT_EQ(daily().refreshCount, 2);
    EXPECT_EQ(stored().getText("DAILY_TASK_TIME_KEY"), std::to_string(DateTime(2024, 3, 6).ticks()));

    clock({2024, 3, 6});
    daily().CheckNewTask();
    EXPECT_FALSE(daily().taskFinsh);
    EXPECT_EQ(daily().refreshCount, 3);
    EXPECT_EQ(daily().curTaskFinishCount, 0);

    daily().curTaskFinishCount = 1;
    startAt({2024, 3, 9, 12, 0, 0});
    EXPECT_EQ(daily().curTaskFinishCount, 0);
}

TEST_F(DailyTaskManagerTest, AnotherTaskIsAnotherOne) {
    startWith({{table, "id\tweapon\n1\t7\n2\t8\n3\t9"}});
    std::set<int> drawn;
    for (int i = 0; i < 30; ++i) {
        const int before = daily().curTaskID;
        daily().RefreshTask();
        EXPECT_NE(daily().curTaskID, before);
        drawn.insert(daily().curTaskID);
    }
    EXPECT_EQ(drawn.size(), 3u);
}

TEST_F(DailyTaskManagerTest, AClockThatIsSetBackDoesNotKeepATaskForEver) {
    startAt({2034, 1, 1});
    daily();
    startAt({2024, 3, 5});
    daily().curTaskFinishCount = 1;
    daily().CheckNewTask();
    EXPECT_EQ(daily().curTaskFinishCount, 1);
    clock({2024, 3, 6});
    daily().CheckNewTask();
    EXPECT_EQ(daily().curTaskFinishCount, 0);
}

TEST_F(DailyTaskManagerTest, ATaskThatIsGoneIsReplaced) {
    for (const char* time : {"", "soon", "-5"}) {
        stored().setInt("DAILY_TASK_ID_KEY", 40);
        stored().setText("DAILY_TASK_TIME_KEY", time);
        startAgain();
        EXPECT_EQ(daily().curTaskID, 1) << time;
    }
    startWith({{table, "id\twin"}});  // no tasks at all
    daily().CheckTaskFinish(DuelType::One, 5, 7);
    EXPECT_EQ(daily().curTaskID, 0);
    EXPECT_EQ(gold(), 15);
}

TEST_F(DailyTaskManagerTest, TrophiesAreStoredAndAnnounced) {
    int heard = 0;
    Referable listener;
    CupManager::getInstance().cupRefreshEvent.add(&listener, [&] { ++heard; });
    CupManager::getInstance().AddCup(5);
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(stored().getInt("TROPHYNUM_KEY"), 5);
    EXPECT_EQ(asked("ReportScore"), 1);
}

}  // namespace
