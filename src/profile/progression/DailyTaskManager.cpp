/*
 * Gives the player one task at a time and pays for it once enough matches fit. Init() and
 * CheckNewTask() replace a task whose time is over; RefreshTask() swaps it earlier and takes one
 * off the three refreshes. CheckTaskFinish() counts a fitting match and, at the wanted number,
 * calls finish(), which pays and shows the reward.
 */
#include "profile/progression/DailyTaskManager.h"

#include "engine/store/Language.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/common/restsUntil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/progression/AILevelUtil.h"

namespace {

int64_t nextMidnight() {
    return the<WallClock>().local().midnight().plusDays(1).ticks();
}

}  // namespace

const TaskConfig::Task* DailyTaskManager::task() const {
    return ConfigsManager::getInstance().GetTaskConfig().GetTask(curTaskID);
}

bool DailyTaskManager::isOver() {
    return the<WallClock>().local().ticks() >= restsUntil(refreshDataTime, nextMidnight());
}

void DailyTaskManager::Init() {
    // An id for which the table has no task starts a new one too, even before the time is over.
    if (!task() || isOver()) ResetTask();
}

void DailyTaskManager::CheckNewTask() {
    if (isOver()) ResetTask();
}

void DailyTaskManager::ResetTask() {
    GetNewTask();
    refreshCount = 3;
    refreshDataTime = nextMidnight();
    taskFinsh = false;
}

void DailyTaskManager::GetNewTask(int besides) {
    const TaskConfig::Task* next = ConfigsManager::getInstance().GetTaskConfig().GetRandomTask(besides);
    curTaskID = next ? next->id : 0;
    curTaskFinishCount = 0;
    analytics().OnDailyTaskEvent("task_show", curTaskID);
}

void DailyTaskManager::RefreshTask() {
    // Reported first, while curTaskID is still the task that is given up.
    analytics().OnDailyTaskEvent("task_refresh", curTaskID);
    GetNewTask(curTaskID);
    --refreshCount;
}

void DailyTaskManager::CheckTaskFinish(Duel::DuelType duelType, int aiLevel, int weapon) {
    const TaskConfig::Task* const wanted = task();
    if (!wanted || taskFinsh) return;
    // AILevel counts from 0, the task's number from 1: level 5 is Medium, so 2.
    const int computer = 1 + static_cast<int>(Game::AILevelUtil::GetAILevelType(aiLevel));
    if (duelType != wanted->modle || computer != wanted->AI || weapon != wanted->weapon) return;
    ++curTaskFinishCount;
    if (curTaskFinishCount >= wanted->win) finish(*wanted);
}

void DailyTaskManager::finish(const TaskConfig::Task& task) {
    // From here on CheckTaskFinish() ignores further matches, until ResetTask() clears this.
    taskFinsh = true;
    Gold::GoldManager::getInstance().addGold(task.reward);
    Item::ItemManager::getInstance().OnShowWithGold(
        task.reward, {}, "<color=0xFFFC25>" + the<Language>().text("UI/TASK/Completed") + "</color>");
    analytics().OnDailyTaskEvent("task_dailyreward", task.id);
}
