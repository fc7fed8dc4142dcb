#include "screens/campaign/ChapterFailedSettlePageCtrl.h"

#include "engine/object/World.h"
#include "engine/time/Calls.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DuelManager.h"

namespace {

const Registered<UI::LevelUI::ChapterFailedSettlePageCtrl> registered("ChapterFailedSettlePageCtrl");

constexpr float stampAfter = 0.5f;  // seconds

std::string marked(int levels) {
    return fmt::format("<color=#FFE35B>{}</color>", levels);
}

}  // namespace

namespace UI::LevelUI {

void ChapterFailedSettlePageCtrl::describe(Fields& f) {
    ChapterSettlePage::describe(f);
    f("txtTopRecord", txtTopRecord)("txtCurrentRecord", txtCurrentRecord);
    f("restartBtn", restartBtn)("mask", mask);
    f.operation("back", &ChapterFailedSettlePageCtrl::back);
}

void ChapterFailedSettlePageCtrl::init(int chapterId, int mapId, int round) {
    Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
    const ChapterConfig::Chapter& chapter = chapters.getChapter(chapterId);
    showPostcard(chapterId, mapId);
    if (chapter.rewardMap <= 0) mask->hide();
    const int won = round - 1;
    // The record that is kept is of the chapter that is next. Of a passed one he has won everything.
    const bool wasPassed = chapters.isUnlock(chapterId);
    if (!wasPassed) chapters.updateTopRecord(won);
    const int best = wasPassed ? chapter.num : chapters.getCurrentChapterMaxPassedLevel();
    txtTopRecord->setKey("Chapter/BestRecord", marked(best), chapter.num);
    txtCurrentRecord->setKey("Chapter/NowRecord", marked(won), chapter.num);
    after(stampAfter, this, [this] { stamp(); });
    Duel::DuelManager::getInstance().endDuel();
}

void ChapterFailedSettlePageCtrl::back() {
    press(restartBtn, [] { the<World>().load("Main"); });
}

}  // namespace UI::LevelUI
