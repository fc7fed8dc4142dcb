#pragma once
#include "profile/config/TaskConfig.h"
#include "profile/store/Saved.h"

// The one task that a player has each day: win so many fights with a weapon. It pays gold once. At midnight,
// as the player's clock shows it, another one takes its place, done or not. Players can also draw another
// one, a few times a day.
class DailyTaskManager {
public:
    static DailyTaskManager& GetInstance() { return the<DailyTaskManager>(); }
    void load() { Init(); }

    void Init();
    void CheckNewTask();  // draws the next one when its time has come
    void RefreshTask();   // the player wants another one; pages offer that while `refreshCount` allows it
    // Player 1 has won a fight with this weapon against a computer of this level.
    void CheckTaskFinish(Duel::DuelType duelType, int aiLevel, int weapon);

    Saved<int> refreshCount{"DAILY_TASK_REFRESH_TIME_KEY", 3};
    Saved<int> curTaskID{"DAILY_TASK_ID_KEY"};              // 0: none
    Saved<int> curTaskFinishCount{"DAILY_TASK_COUNT_KEY"};  // fights won for it
    Saved<bool> taskFinsh{"DAILY_TASK_FINISH_KEY"};         // it has paid
    Saved<int64_t> refreshDataTime{"DAILY_TASK_TIME_KEY"};  // ticks of the midnight that ends it

private:
    const TaskConfig::Task* task() const;
    bool isOver();
    void ResetTask();
    void GetNewTask(int besides = 0);
    void finish(const TaskConfig::Task& task);
};
