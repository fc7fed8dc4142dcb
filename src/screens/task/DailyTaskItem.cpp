#include "screens/task/DailyTaskItem.h"

#include "engine/base/Texts.h"
#include "engine/store/Language.h"
#include "engine/time/WallClock.h"
#include "match/effects/ThingPicture.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/progression/DailyTaskManager.h"
#include "screens/framework/UIHandler.h"

#include <algorithm>

using Weapon::WeaponManager;

namespace {

const Registered<DailyTaskItem> registered("DailyTaskItem");

DailyTaskManager& tasks() {
    return DailyTaskManager::GetInstance();
}

}  // namespace

void DailyTaskItem::describe(Fields& f) {
    f("_objRefresh", _objRefresh)("_objFinish", _objFinish)("_txtRefresh", _txtRefresh)("_txtTime", _txtTime);
    f("_txtGold", _txtGold)("_txtTask", _txtTask)("_txtTask1", _txtTask1)("_txtTask2", _txtTask2);
    f("_imgWeapon", _imgWeapon)("_imgBG", _imgBG)("_bgColors", _bgColors)("_grayImages", _grayImages);
    f.operation("OnRefreshButtonClick", &DailyTaskItem::OnRefreshButtonClick);
}

void DailyTaskItem::Init() {
    tasks().CheckNewTask();
    SetTaskData();
    _txtTime->set(GetTimeString(timeLeft()));
}

void DailyTaskItem::SetTaskData() {
    const TaskConfig::Task& task = *ConfigsManager::getInstance().GetTaskConfig().GetTask(tasks().curTaskID);
    const bool isDone = tasks().taskFinsh;
    _objRefresh->show(!isDone && tasks().refreshCount > 0);
    _txtRefresh->set(std::to_string(tasks().refreshCount));
    _objFinish->show(isDone);
    for (const auto& part : _grayImages) part->grey = isDone;

    _txtTask->follow([weapon = task.weapon] {
        return the<Language>().text("UI/TASK/Use") + " " + WeaponManager::getInstance().getWeaponName(weapon);
    });
    const std::string computer = Game::AILevelUtil::GetAIName(static_cast<Game::AILevel>(task.AI - 1));
    const int won = tasks().curTaskFinishCount;
    _txtTask1->setKey("UI/TASK/Text", std::string(), computer, won, task.win);
    _txtTask2->setKey("UI/TASK/Text2", std::string(), computer, won, task.win);
    _txtGold->set(std::to_string(task.reward));
    _imgBG->color = _bgColors[std::clamp<size_t>(task.difficulty, 1, _bgColors.size()) - 1];
    _imgWeapon->picture = WeaponManager::getInstance().getWeaponSprite(task.weapon);
}

// ---- until midnight

int64_t DailyTaskItem::timeLeft() {
    return tasks().refreshDataTime - the<WallClock>().local().ticks();
}

std::string DailyTaskItem::GetTimeString(int64_t ticks) {
    const int64_t seconds = ticks / DateTime::second;
    return fmt::format("{}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

void DailyTaskItem::frame() {
    const int64_t left = timeLeft(), second = left / DateTime::second;
    if (left < 0) return Init();
    if (std::exchange(_shownSecond, second) != second) _txtTime->set(GetTimeString(left));
}

// ---- another task

void DailyTaskItem::OnRefreshButtonClick() {
    if (tasks().curTaskFinishCount <= 0) return drawAnother();
    UIHandler::ShowDailyTaskRefreshDialog(UIHandler::toast(), [card = Ref<DailyTaskItem>(this)] {
        if (card) card->drawAnother();
    });
}

void DailyTaskItem::drawAnother() {
    tasks().RefreshTask();
    SetTaskData();
}
