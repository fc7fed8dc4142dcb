/*
 * Picks up a saved run by asking the question that fits its state. A run that is neither won nor
 * lost gets the resume dialog straight away. For the other two, recall first puts the run back
 * into ChapterRun and the GameManager, since the pages that follow read from there.
 */
#include "screens/campaign/resumeRun.h"

#include "match/state/GameManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/campaign/ChapterRewardDialogCtrl.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/campaign/LevelFailedDialogCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/RoundPay.h"

namespace {

using Level::ChapterManager;

// The pages go by the blackboard, as they do in the match.
void recall(const Level::LevelSaveData::LevelArchive& run) {
    ChapterRun::choose(run.chapterId);
    ChapterRun::prepare();
    GameManager& match = *GameManager::Instance();
    match.round = run.level;
    match.map = run.map;
    match.AiLevel = run.aiLevel;
    match.player1Suit = run.player1Suit;
    match.weaponB = run.player1Weapon;
    RoundPay::forget();
}

void askAfterLostLevel(int chapterId, int level) {
    if (auto* dialog =
            UIHandler::open<LevelFailedDialogCtrl>("Prefabs/UI/Level/LevelFailedDialog", UIHandler::toast()))
        dialog->show(chapterId, level, [] { ChapterRun::start(true); });
}

void endWonChapter(int chapterId) {
    // An accepted reward isn't offered again; the success page comes at once.
    if (ChapterManager::getInstance().hasAcceptedReward(chapterId))
        return UIHandler::ShowChapterSuccessView();
    if (auto* dialog = UIHandler::open<UI::LevelUI::ChapterRewardDialogCtrl>(
            "Prefabs/UI/Level/ChapterRewardDialog", UIHandler::toast()))
        dialog->init(chapterId);
}

}  // namespace

void resumeRun() {
    const ChapterManager& chapters = ChapterManager::getInstance();
    if (!chapters.getLevelArchive()) return;
    // A copy, so that the steps below don't depend on what becomes of the manager's archive
    // meanwhile.
    const Level::LevelSaveData::LevelArchive run = *chapters.getLevelArchive();
    // In a chapter of 5 levels, an archive at level 6 is won, while one at level 5 still has the
    // last level ahead. Won is tested before lost when the question is chosen.
    const bool isWon = run.level > chapters.getChapter(run.chapterId).num;
    if (!isWon && !run.isLost) return UIHandler::ShowChapterResumeDialog();
    recall(run);
    if (isWon) endWonChapter(run.chapterId);
    else askAfterLostLevel(run.chapterId, run.level);
}
