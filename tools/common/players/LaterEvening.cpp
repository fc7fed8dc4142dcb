#include "common/players/LaterEvening.h"

#include "engine/object/World.h"
#include "engine/store/Preferences.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

#include <stdexcept>

namespace {

constexpr float popped = 0.7f;  // seconds until the pieces of a page have come to rest
constexpr int tries = 12;       // at a level, or at a series
const std::string home = "Canvas/HomePage/safe/", toast = "Canvas/ToastUI/";
const std::string chapters = "Canvas/LevelPatternPage/safe/", ranked = "Canvas/RankPatternPage/",
                  teams = "Canvas/TeamBattlePage/";
const std::string roundEnd = "Canvas/Center/EndMessage", lost = toast + "LevelFailedDialog",
                  won = toast + "LevelSuccessResultPage/page/", seriesEnd = toast + "SeriesEnd/page/";
const std::string takeListed = "Canvas/MidUI/LevelPassRewardView/panel/take";

bool isThere(const std::string& path) {
    return the<World>().find(path);
}

}  // namespace

void LaterEvening::show(const std::string& page) {
    _thumbs.wait(popped);
    _page(page);
}

void LaterEvening::playUntilBreak() {
    the<Preferences>().setInt("PlayerGrade_Level", 10);
    Game::PlayerGradeManager::GetInstance().Refresh();
    UserDataManager::GetInstance().Guide = 1;
    Gold::GoldManager::getInstance().addGold(200);
    comeHome();
    lookAtChapters();
    _thumbs.tap(chapters + "middle/start");
    answerHowToSteer();
    loseLevel();
    _thumbs.wait(2);
    show("level lost");
    _thumbs.tap(lost + "/panel/ways/gold");
    winLevel();
    _thumbs.wait(1);
    show("level won");
    watchVideo(won + "video");
    show("bonus");
    _thumbs.tap(takeListed);
    _thumbs.wait(1);
    show("choice of weapons");
    pickWeapon();
    _thumbs.wait(2);
    show("second level");
    leaveMatch();
}

void LaterEvening::playOn() {
    comeHome();
    passChapter();
    giveUp();
    playRanked();
    playInTeams();
    show("home again");
}

// He has seen the season pass, and is not here for it.
void LaterEvening::comeHome() {
    LevelPassManager::GetInstance().autoShow = false;
    the<World>().load("Main");
    _thumbs.wait(popped);
    adverts().init();
}

// ---- the campaign

void LaterEvening::lookAtChapters() {
    go(home + "right/level");
    show("first chapter");
    _thumbs.tap(chapters + "middle/next");
    _thumbs.tap(chapters + "middle/start");
    show("locked chapter");
    _thumbs.tap(chapters + "middle/previous");
}

void LaterEvening::pickWeapon() {
    _thumbs.tap(toast + "SlotWeaponPicker/cards/2/card");
    _thumbs.wait(popped);
}

void LaterEvening::loseLevel() {
    for (int i = 0; i < tries; ++i) {
        pickWeapon();
        if (!_thumbs.sees(roundEnd, 600))
            throw std::runtime_error("the computer does not beat who stands still");
        if (_thumbs.sees(lost, 3)) return;
        go(won + "continue");
    }
    throw std::runtime_error("no level can be lost");
}

// A resumed level has its weapon already.
void LaterEvening::winLevel() {
    for (int i = 0; i < tries; ++i) {
        if (_thumbs.sees(toast + "SlotWeaponPicker", 1)) pickWeapon();
        _thumbs.fightUntil(roundEnd);
        if (!_thumbs.sees(lost, 2.5f)) return;
        watchVideo(lost + "/panel/ways/video");
    }
    throw std::runtime_error("a level can't be won");
}

void LaterEvening::passChapter() {
    go(home + "right/level");
    show("go on?");
    _thumbs.tap(toast + "ChapterResumeDialog/panel/answers/continue");
    for (winLevel(); isThere(won + "continue"); winLevel()) go(won + "continue");
    show("chapter's reward");
    watchVideo(toast + "ChapterRewardDialog/page/video");
    show("reward taken");
    _thumbs.tap(takeListed);
    _thumbs.wait(popped);
    show("chapter passed");
    go(toast + "ChapterSuccessSettlePage/page/continue");
    show("second chapter");
}

void LaterEvening::giveUp() {
    _thumbs.tap(chapters + "middle/start");
    loseLevel();
    _thumbs.tap(lost + "/give up");
    _thumbs.wait(1);
    show("chapter given up");
    go(toast + "ChapterFailedSettlePage/page/back");
    go(chapters + "toolbar/home");
}

// ---- ranked play

void LaterEvening::playRanked() {
    go(home + "right/rank");
    show("ranked");
    _thumbs.tap(ranked + "safe/middle/helps/glory/offer");
    show("help for a video");
    watchVideo(toast + "RankBuffRewardVideo/panel/answers/yes");
    _thumbs.wait(1);
    show("help is on");
    _thumbs.tap(ranked + "safe/middle/start");
    answerHowToSteer();
    for (int series = 1; !winsSeries(); ++series) {
        if (series == tries) throw std::runtime_error("no series can be won");
        _thumbs.tap(seriesEnd + "again");
    }
    _thumbs.wait(2);
    show("series won");
    go(seriesEnd + "home");
    takeDivisionReward();
}

bool LaterEvening::winsSeries() {
    while (!_thumbs.sees(seriesEnd + "again", 1)) {
        _thumbs.fightUntil(roundEnd);
        go(roundEnd + "/page/continue");
    }
    _thumbs.wait(popped);
    return Rank::RankManager::getInstance().isBattleWin();
}

void LaterEvening::takeDivisionReward() {
    go(home + "right/rank");
    show("a reward waits");
    go(ranked + "safe/middle/rewards");
    show("divisions");
    _thumbs.tap(ranked + "rewards/scroll/content/card/take");
    _thumbs.wait(popped);
    _thumbs.tap(takeListed);
    show("division's reward taken");
    _thumbs.tap(ranked + "rewards/close");
    go(ranked + "safe/toolbar/home");
}

// ---- team battles

void LaterEvening::playInTeams() {
    constexpr size_t nobody = 0, normalComputer = 4;
    go(home + "left/team");
    show("teams");
    _thumbs.tap(teams + "safe/middle/apart");
    go(teams + "safe/left/swap");
    seat("left/2", normalComputer);
    go(teams + "pack/left/suits");
    show("suits of a team mate");
    go(teams + "pack/boards/left/content/close");
    _thumbs.tap(teams + "safe/middle/rules");
    show("rules");
    _thumbs.tap(teams + "rules/done");
    fightInTeams("four fighters");

    go(home + "left/team");
    seat("right/3", nobody);
    _thumbs.tap(teams + "safe/left/2/choices/team");
    _thumbs.tap(teams + "safe/left/2/choices/team");
    fightInTeams("three fighters");
}

void LaterEvening::seat(const std::string& place, size_t option) {
    const std::string menu = teams + "safe/" + place + "/choices/who";
    _thumbs.tap(menu);
    show("who holds the place?");
    _thumbs.tap(
        *the<World>().find(menu + "/list/items")->children().at(option + 1));  // after the hidden pattern
}

void LaterEvening::fightInTeams(const std::string& name) {
    show(name);
    _thumbs.tap(teams + "safe/start");
    answerHowToSteer();
    show(name + ", fight");
    _thumbs.fightUntil(roundEnd);
    _thumbs.wait(1);
    show(name + ", result");
    leaveMatch();
}

// ---- what comes up everywhere

// To another page. An advert may come first.
void LaterEvening::go(const std::string& button) {
    _thumbs.tap(button);
    _thumbs.wait(popped);
    for (const char* poster : {"Pan", "Plunger", "Duck"})
        if (const std::string close = poster + std::string("/safe/close"); isThere(close)) {
            _thumbs.tap(close);
            _thumbs.wait(popped);
        }
}

void LaterEvening::answerHowToSteer() {
    if (!_thumbs.sees("Canvas/controls", 10)) throw std::runtime_error("no fight begins");
    const std::string answer = toast + "ControlModeDialog/root/panel/choices/left";
    if (_thumbs.sees(answer, 1)) _thumbs.tap(answer);
}

void LaterEvening::watchVideo(const std::string& button) {
    for (int i = 0; i < tries && !isThere("Film"); ++i) {
        _thumbs.tap(button);
        _thumbs.wait(2);
    }
    _thumbs.tap("Film/safe/take", 20);
    _thumbs.wait(popped);
}

void LaterEvening::leaveMatch() {
    const std::string toolbar = "Canvas/top/safe/toolbar/", leave = toast + "AlertDialog/panel/answers/no";
    if (isThere(toolbar + "pause")) _thumbs.tap(toolbar + "pause");
    go(toolbar + "home");
    if (isThere(leave)) _thumbs.tap(leave);
    if (!_thumbs.sees(home + "left/solo", 10)) throw std::runtime_error("there is no way home");
    _thumbs.wait(popped);
}
