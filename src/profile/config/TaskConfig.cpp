#include "profile/config/TaskConfig.h"

const TaskConfig::Task* TaskConfig::GetTask(int taskID) const {
    const bool exists = taskID > 0 && static_cast<size_t>(taskID) <= tasks.size();
    return exists ? &tasks[taskID - 1] : nullptr;
}

const TaskConfig::Task* TaskConfig::GetRandomTask(int besides) const {
    const bool isOneOut = GetTask(besides) && tasks.size() > 1;
    const int drawn = 1 + the<Random>().range(0, static_cast<int>(tasks.size()) - (isOneOut ? 1 : 0));
    return GetTask(isOneOut && drawn >= besides ? drawn + 1 : drawn);
}
