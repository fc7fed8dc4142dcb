/*
 * Runs the page after a won level, from the reward to the next step of the campaign. enabled
 * starts the standstill and init fills the page and hands payBonus to the video offer. Both ways
 * out, the bonus and the plain continue, meet in OnCloseView, which ends the standstill and moves
 * on by the _isLast that init has set.
 */
#include "screens/campaign/LevelSuccessResultPageCtrl.h"

#include "engine/time/ClipPlayer.h"
#include "engine/time/Standstill.h"
#include "engine/widgets/Text.h"
#include "match/round/AdManagerExtend.h"
#include "match/round/GameBegin.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/campaign/LevelGain.h"
#include "screens/campaign/LevelProgress.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<LevelSuccessResultPageCtrl> registered("LevelSuccessResultPageCtrl");
constexpr int bonusGold = 50;
}  // namespace

void LevelSuccessResultPageCtrl::describe(Fields& f) {
    f("_gain", _gain)("doubleBtn", doubleBtn)("animator", animator)("_levelProgress", _levelProgress);
    f.operation("init", &LevelSuccessResultPageCtrl::init);
    f.operation("doubleGet", &LevelSuccessResultPageCtrl::doubleGet);
    f.operation("continueLevel", &LevelSuccessResultPageCtrl::continueLevel);
}

void LevelSuccessResultPageCtrl::enabled() {
    the<Standstill>().begin(object());
}

void LevelSuccessResultPageCtrl::init(int chapterId, int level) {
    const ChapterConfig::Chapter& chapter = Level::ChapterManager::getInstance().getChapter(chapterId);
    // In a chapter of 5 levels, level 4 leads back into the match and level 5 to the chapter's
    // success page.
    _isLast = level >= chapter.num;
    _gain->tell();
    doubleBtn->getBelow<Text>()->setKey("Chapter/Bonus", bonusGold);
    offerVideo("level_success_result_page", "rv_level_doublereward", [this] { payBonus(); });
    animator->play("eff_shenglijiesuan");
    _levelProgress->SetData(chapter, LevelProgressType::Result);
}

void LevelSuccessResultPageCtrl::doubleGet() {
    press(doubleBtn, [this] { showVideo("level_doublereward"); });
}

// The list of rewards lies below the dialogs, so the page makes way for it.
void LevelSuccessResultPageCtrl::payBonus() {
    Gold::GoldManager::getInstance().addGold(bonusGold);
    object().hide();
    Item::ItemManager::getInstance().OnShowWithGold(bonusGold,
                                                    [page = Ref<LevelSuccessResultPageCtrl>(this)] {
                                                        if (page) page->OnCloseView();
                                                    });
}

void LevelSuccessResultPageCtrl::continueLevel() {
    // A second tap while the advert is under way must not start another one.
    if (isBusy()) return;
    setBusy();
    // The page may be gone when the callback comes, so it is held as a Ref and tested first.
    Ad::AdManagerExtend::shownFullScreenVideoWithGameEnd([page = Ref<LevelSuccessResultPageCtrl>(this)] {
        if (page) page->OnCloseView();
    });
}

void LevelSuccessResultPageCtrl::OnCloseView() {
    // Stands before all else, so that a page already marked neither reports the win again nor
    // moves the match on twice.
    if (isMarked()) return;
    // The lines below still use the object and _isLast, so they rely on destroy not freeing the
    // page at once.
    object().destroy();
    the<Standstill>().end(object());
    StatUtilEvent::OnLevelWinEvent("level_win", ChapterRun::chapter().id);
    if (_isLast) UIHandler::ShowChapterSuccessView();
    else if (GameBegin* match = GameBegin::GetInstance()) match->ReEnter();
}
