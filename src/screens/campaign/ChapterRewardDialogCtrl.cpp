#include "screens/campaign/ChapterRewardDialogCtrl.h"

#include "engine/time/Standstill.h"
#include "match/round/AdManagerExtend.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/campaign/LevelGain.h"
#include "screens/framework/UIHandler.h"

using Ad::AdManagerExtend;

namespace {
const Registered<UI::LevelUI::ChapterRewardDialogCtrl> registered("ChapterRewardDialogCtrl");

bool isWeaponNew(const ChapterConfig::Chapter& chapter) {
    return chapter.rewardWeapon > 0 && Weapon::WeaponManager::getInstance().isLocked(chapter.rewardWeapon);
}
}  // namespace

namespace UI::LevelUI {

void ChapterRewardDialogCtrl::describe(Fields& f) {
    using Dialog = ChapterRewardDialogCtrl;
    f("_gain", _gain)("exRewardTf", exRewardTf)("getAllBtn", getAllBtn)("_txtAll", _txtAll);
    f.operation("init", static_cast<void (Dialog::*)(int)>(&Dialog::init));
    f.operation("get", &Dialog::get).operation("getAll", &Dialog::getAll);
}

void ChapterRewardDialogCtrl::enabled() {
    the<Standstill>().begin(object());
}

void ChapterRewardDialogCtrl::destroyed() {
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::LevelSuccessResult, false);
}

void ChapterRewardDialogCtrl::init(int chapterId) {
    chapter = Level::ChapterManager::getInstance().getChapter(chapterId);
    _gain->tell();
    ChapterRun::showPrizes(*exRewardTf, chapter, isWeaponNew(chapter));
    _txtAll->setKey(isWeaponNew(chapter) ? "Chapter/TwiceAndWeapon" : "Chapter/Twice");
    offerVideo("chapter_reward_dialog", "rv_level_finishreward", [this] { takeAll(); });
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::LevelSuccessResult, true);
}

// Without a connection the reward stays for the next time that the chapter is won.
void ChapterRewardDialogCtrl::get() {
    if (isBusy()) return;
    if (Game::PlayerGradeManager::GetInstance().IsOffline()) {
        hide();
        return UIHandler::ShowChapterSuccessView();
    }
    Level::ChapterManager::getInstance().takeReward(chapter, false);
    showTaken(1, false);
}

void ChapterRewardDialogCtrl::getAll() {
    press(getAllBtn, [this] { showVideo("level_finishreward"); });
}

void ChapterRewardDialogCtrl::takeAll() {
    const bool withWeapon = isWeaponNew(chapter);
    Level::ChapterManager::getInstance().takeReward(chapter, true);
    showTaken(2, withWeapon);
}

void ChapterRewardDialogCtrl::showTaken(int times, bool withWeapon) {
    hide();
    std::vector types{LevelPassType::Gold, LevelPassType::Trophies};
    std::vector ids{times * chapter.rewardGoldEx, times * chapter.rewardCupEx};
    if (withWeapon) {
        types.push_back(LevelPassType::Weapon);
        ids.push_back(chapter.rewardWeapon);
    }
    screens().OpenLevelPassRewardView(types, ids, true, &UIHandler::ShowChapterSuccessView);
}

void ChapterRewardDialogCtrl::hide() {
    StatUtilEvent::OnLevelWinEvent("level_win", chapter.id);
    the<Standstill>().end(object());
    object().destroy();
}

}  // namespace UI::LevelUI
