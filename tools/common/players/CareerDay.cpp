#include "common/players/CareerDay.h"

#include "match/state/GameManager.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

namespace {

constexpr int roundsAlone = 4, videosForPass = 4;  // a day, at most
constexpr int rich = 700;                          // gold from which he spins the wheel
const std::string alone = "Canvas/FunPatternPage/safe/";
const std::string &pass = PrizeEvening::pass, &wheel = PrizeEvening::wheel,
                  &chapters = LaterEvening::chapters, &ranked = LaterEvening::ranked;

bool oneIn(int times) {
    return the<Random>().range(0, times) == 0;
}

int gold() {
    return Gold::GoldManager::getInstance().getGold();
}

const Game::PlayerGradeManager& grade() {
    return Game::PlayerGradeManager::GetInstance();
}

const Level::ChapterManager& campaign() {
    return Level::ChapterManager::getInstance();
}

int chosenChapter() {
    return UserDataManager::GetInstance().settingSaveData->levelDuelData.chapterId;
}

}  // namespace

CareerDay::CareerDay(const Thumbs& thumbs, const Page& page, float roundLimit)
    : Evening(thumbs, page, roundLimit), _first(thumbs, page, roundLimit), _later(thumbs, page, roundLimit),
      _prizes(thumbs, page, roundLimit) {}

void CareerDay::arrive() {
    awaitHome();
}

// ---- prizes

void CareerDay::visitPass() {
    go(home + "toolbar/pass");
    for (int videos = 0;; ++videos) {
        while (_prizes.takeFromPass(false) || _prizes.takeFromPass(true)) {
        }
        if (videos == videosForPass || !isThere(pass + "lanes/advanced/watch")) break;
        _prizes.watchForPass();
    }
    go(pass + "back");
}

void CareerDay::visitWheel() {
    go(home + "wheel");
    if (isThere(wheel + "free gold")) {
        watchVideo(wheel + "free gold");
        claim(takeListed);
    }
    for (const char* way : {"free", "video"})
        if (isThere(wheel + "spins/" + way)) _prizes.spin(way);
    for (int spins = 0; spins < 3 && gold() >= rich && isThere(wheel + "spins/gold"); ++spins)
        _prizes.spin("gold");
    go(wheel + "back");
}

// The richer he is, the more he buys.
void CareerDay::goShopping() {
    go(home + "left/solo");
    for (const Pack::PackItemType type : {Pack::PackItemType::Weapon, Pack::PackItemType::Skin}) {
        while (_first.buy(type) && gold() >= 2 * rich) {
        }
        if (oneIn(3)) _first.watchFor(type);
    }
    go(alone + "toolbar/home");
}

// ---- for fun

void CareerDay::playAlone() {
    go(home + "left/solo");
    const bool hasTask = takeUpTask();
    _thumbs.tapTwice(alone + "start");
    awaitFight();
    // Once he has more to play, he stays for the task only.
    const auto isDone = [&] {
        return grade().IsUnLockRankMode() && (!hasTask || DailyTaskManager::GetInstance().taskFinsh);
    };
    for (int round = 0; round < roundsAlone; ++round) {
        playRound(oneIn(8));
        if (oneIn(4)) break;  // home from the result
        leaveResult();
        if (isDone()) break;
    }
    leaveMatch();
}

// Tasks ask for weapons that everybody has.
bool CareerDay::takeUpTask() {
    const DailyTaskManager& daily = DailyTaskManager::GetInstance();
    if (daily.taskFinsh) return false;
    if (oneIn(3) && daily.curTaskFinishCount == 0 && isThere(alone + "task/another"))
        go(alone + "task/another");
    const TaskConfig::Task& task = *ConfigsManager::getInstance().GetTaskConfig().GetTask(daily.curTaskID);
    _first.chooseWeapon(task.weapon);
    _first.closeBoard();
    pick(alone + "right/place/level", static_cast<size_t>(task.AI - 1), "how hard?");
    _thumbs.wait(popped);
    return true;
}

void CareerDay::playInTeams() {
    if (!grade().IsUnLockTeamMode()) return;
    go(home + "left/team");
    _later.fightInTeams("teams");
}

// ---- the campaign

void CareerDay::playChapter() {
    if (!grade().IsUnLockLevelMode()) return;
    const auto* left = campaign().getLevelArchive();
    const bool isLeft = left, isLost = left && left->isLost,
               isWon = left && left->level > campaign().getChapter(left->chapterId).num;
    go(home + "right/level");
    if (isLeft) _thumbs.wait(1);  // the page on which he has closed the game
    if (isWon) {
        if (isThere(toast + "ChapterRewardDialog")) _later.takeChapterReward(oneIn(2));
        _later.leavePassedChapter();
        return go(chapters + "toolbar/home");
    }
    if (isLost) _later.getUpForVideo();
    else if (isLeft) _later.resumeChapter();
    else {
        // Sometimes the last one again, which must not pay its reward again.
        const int next = campaign().getCurrentChapter().id, wanted = next > 1 && oneIn(6) ? next - 1 : next;
        for (int i = 0; i < next + campaign().getChapterCount() && chosenChapter() != wanted; ++i)
            go(chapters + (chosenChapter() < wanted ? "middle/next" : "middle/previous"));
        show(fmt::format("chapter {}", wanted));
        _thumbs.tapTwice(chapters + "middle/start");
    }
    while (playLevel()) {
    }
    go(chapters + "toolbar/home");
}

// Answers whether the run goes on.
bool CareerDay::playLevel() {
    if (oneIn(8)) {
        _later.loseLevel();
        const SystemConfig& prices = ConfigsManager::getInstance().GetSystemConfig();
        const int revives = campaign().getCurrentLevelRevivedCount() - 1;
        if (revives < 2 && gold() >= (revives == 0 ? prices.re1 : prices.re2) && !oneIn(3))
            _later.getUpForGold();
        else if (oneIn(2)) _later.getUpForVideo();
        else return _later.giveUp(), false;
    }
    _later.winLevel();
    const bool isLast = GameManager::Instance()->round >= campaign().getChapter(chosenChapter()).num;
    if (_later.isLevelPaid()) _later.goOnAfterLevel(oneIn(5));
    else _later.takeChapterReward(oneIn(2));
    if (isLast) _later.leavePassedChapter();
    return !isLast;
}

// ---- ranked play

void CareerDay::playSeries() {
    if (!grade().IsUnLockRankMode()) return;
    go(home + "right/rank");
    show(fmt::format("tier {}", (Rank::RankManager::getInstance().getCurrRank() + 4) / 5));
    if (oneIn(3) && isThere(ranked + "safe/middle/helps/glory/offer")) _later.getHelp();
    _later.startSeries();
    if (oneIn(4)) {  // one fight is enough today
        playRound(oneIn(2));
        leaveMatch();
    } else {
        _later.playSeries([this] { playRound(oneIn(6)); });
        _later.leaveSeries();
    }
    _later.takeDivisionRewards();
}

void CareerDay::lookBack() {
    const auto look = [this](const std::string& way, const std::string& page, const std::string& back) {
        go(way);
        show(page + " in the end");
        go(back);
    };
    show("home in the end");
    look(home + "profile", "profile", views + "PlayerDataView/panel/close");
    look(home + "toolbar/pass", "season pass", pass + "back");
    look(home + "wheel", "wheel", wheel + "back");
    look(home + "right/level", "chapters", chapters + "toolbar/home");
    go(home + "right/rank");
    show("ranked in the end");
    look(ranked + "safe/middle/rewards", "divisions", ranked + "rewards/close");
    go(ranked + "safe/toolbar/home");
}
