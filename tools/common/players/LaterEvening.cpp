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

constexpr int tries = 5;  // at a level, or at a series
const std::string chapters = "Canvas/LevelPatternPage/safe/", ranked = "Canvas/RankPatternPage/",
                  teams = "Canvas/TeamBattlePage/";
const std::string lost = "Canvas/ToastUI/LevelFailedDialog",
                  won = "Canvas/ToastUI/LevelSuccessResultPage/page/",
                  seriesEnd = "Canvas/ToastUI/SeriesEnd/page/";

}  // namespace

void LaterEvening::playUntilBreak() {
    the<Preferences>().setInt("PlayerGrade_Level", 10);
    Game::PlayerGradeManager::GetInstance().Refresh();
    UserDataManager::GetInstance().Guide = 1;
    Gold::GoldManager::getInstance().addGold(200);
    comeHome();
    lookAtChapters();
    _thumbs.tap(chapters + "middle/start");
    awaitFight();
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
    pickWeapon();
    loseRound();
    if (!_thumbs.sees(lost)) throw std::runtime_error("a lost level asks nothing");
}

// A resumed level has its weapon already.
void LaterEvening::winLevel() {
    for (int i = 0; i < tries; ++i) {
        if (_thumbs.sees(toast + "SlotWeaponPicker", 1)) pickWeapon();
        fightRound(i);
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
    awaitFight();
    for (int series = 0; !winsSeries(series); ++series) {
        if (series == tries) throw std::runtime_error("no series can be won");
        go(seriesEnd + "again");
    }
    _thumbs.wait(2);
    show("series won");
    go(seriesEnd + "home");
    awaitHome();
    takeDivisionReward();
}

bool LaterEvening::winsSeries(int attempt) {
    while (!_thumbs.sees(seriesEnd + "again", 1)) {
        fightRound(attempt);
        go(goOn);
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
    awaitFight();
    show(name + ", fight");
    fightRound();
    _thumbs.wait(1);
    show(name + ", result");
    leaveMatch();
}
