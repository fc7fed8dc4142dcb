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
const std::string teams = "Canvas/TeamBattlePage/";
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
    loseLevel();
    getUpForGold();
    winLevel();
    goOnAfterLevel(true);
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
    _thumbs.tap(chapters + "middle/start");
    loseLevel();
    giveUp();
    go(chapters + "toolbar/home");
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

// A resumed level has its weapon already.
void LaterEvening::pickWeapon() {
    awaitFight();
    if (!_thumbs.sees(toast + "SlotWeaponPicker", 1)) return;
    _thumbs.tapTwice(toast + "SlotWeaponPicker/cards/2/card");
    _thumbs.wait(popped);
}

void LaterEvening::loseLevel() {
    pickWeapon();
    loseRound();
    if (!_thumbs.sees(lost)) throw std::runtime_error("a lost level asks nothing");
    _thumbs.wait(2);
    show("level lost");
}

void LaterEvening::getUpForGold() {
    _thumbs.tapTwice(lost + "/panel/ways/gold");
    _thumbs.wait(popped);
}

void LaterEvening::getUpForVideo() {
    watchVideo(lost + "/panel/ways/video");
}

void LaterEvening::winLevel() {
    for (int i = 0; i < tries; ++i) {
        pickWeapon();
        fightRound(i);
        if (!_thumbs.sees(lost, 2.5f)) return;
        getUpForVideo();
    }
    throw std::runtime_error("a level can't be won");
}

bool LaterEvening::isLevelPaid() const {
    return isThere(won + "continue");
}

void LaterEvening::goOnAfterLevel(bool takesBonus) {
    if (!takesBonus) return claim(won + "continue");
    _thumbs.wait(1);
    show("level won");
    watchVideo(won + "video");
    show("bonus");
    claim(takeListed);
}

void LaterEvening::resumeChapter() {
    show("go on?");
    _thumbs.tapTwice(toast + "ChapterResumeDialog/panel/answers/continue");
}

void LaterEvening::passChapter() {
    go(home + "right/level");
    resumeChapter();
    for (winLevel(); isLevelPaid(); winLevel()) goOnAfterLevel(false);
    takeChapterReward(true);
    leavePassedChapter();
    show("second chapter");
}

void LaterEvening::takeChapterReward(bool isDoubled) {
    show("chapter's reward");
    if (isDoubled) watchVideo(toast + "ChapterRewardDialog/page/video");
    else claim(toast + "ChapterRewardDialog/page/take");
    show("reward taken");
    claim(takeListed);
}

void LaterEvening::leavePassedChapter() {
    show("chapter passed");
    claim(toast + "ChapterSuccessSettlePage/page/continue");
    closePass();
}

void LaterEvening::giveUp() {
    _thumbs.tapTwice(lost + "/give up");
    _thumbs.wait(1);
    show("chapter given up");
    claim(toast + "ChapterFailedSettlePage/page/back");
    closePass();
}

// ---- ranked play

void LaterEvening::playRanked() {
    go(home + "right/rank");
    show("ranked");
    getHelp();
    startSeries();
    for (int series = 0; !playSeries([&] { fightRound(series); }); ++series) {
        if (series == tries) throw std::runtime_error("no series can be won");
        claim(seriesEnd + "again");
    }
    leaveSeries();
    takeDivisionRewards();
}

void LaterEvening::getHelp() {
    _thumbs.tap(ranked + "safe/middle/helps/glory/offer");
    show("help for a video");
    watchVideo(toast + "RankBuffRewardVideo/panel/answers/yes");
    _thumbs.wait(1);
    show("help is on");
}

void LaterEvening::startSeries() {
    _thumbs.tapTwice(ranked + "safe/middle/start");
    awaitFight();
}

bool LaterEvening::playSeries(const std::function<void()>& round) {
    while (!_thumbs.sees(seriesEnd + "again", 1)) {
        round();
        claim(goOn);
    }
    const bool isWon = Rank::RankManager::getInstance().isBattleWin();
    _thumbs.wait(2);
    show(isWon ? "series won" : "series lost");
    return isWon;
}

void LaterEvening::leaveSeries() {
    claim(seriesEnd + "home");
    awaitHome();
}

// The list opens at the first one that waits.
void LaterEvening::takeDivisionRewards() {
    go(home + "right/rank");
    show("a reward waits");
    while (Rank::RankManager::getInstance().canReveiveReward()) {
        go(ranked + "safe/middle/rewards");
        show("divisions");
        const Object* take = firstUsable(ranked + "rewards/scroll/content", "take");
        if (!take) throw std::runtime_error("a division's reward waits, but can't be taken");
        _thumbs.tapTwice(*take);
        _thumbs.wait(popped);
        claim(takeListed);
        show("division's reward taken");
        go(ranked + "rewards/close");
    }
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
    pick(teams + "safe/" + place + "/choices/who", option, "who holds the place?");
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
