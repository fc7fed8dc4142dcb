#include "profile/config/TaskConfig.h"

const TaskConfig::Task* TaskConfig::GetTask(int taskID) const {
    const bool exists = taskID > 0 && static_cast<size_t>(taskID) <= tasks.size();
    return exists ? &tasks[taskID - 1] : nullptr;
}

const TaskConfig::Task* TaskConfig::GetRandomTask() const {
    return GetTask(1 + the<Random>().range(0, static_cast<int>(tasks.size())));
}
