#include "screens/campaign/LevelFailedDialogCtrl.h"

#include "engine/time/Calls.h"
#include "engine/time/Standstill.h"
#include "match/round/AdManagerExtend.h"
#include "profile/common/AudioManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/GradeUpRewardManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/framework/UIHandler.h"

using Ad::AdManagerExtend;
using Gold::GoldManager;
using Level::ChapterManager;

namespace {
const Registered<LevelFailedDialogCtrl> registered("LevelFailedDialogCtrl");
constexpr float surrenderAfter = 2;  // seconds
}  // namespace

void LevelFailedDialogCtrl::describe(Fields& f) {
    f("goldText", goldText)("processText", processText)("_txtOwned", _txtOwned);
    f("surrenderText", surrenderText)("reviveBtn", reviveBtn)("freeBtn", freeBtn);
    f.operation("init", &LevelFailedDialogCtrl::init).operation("close", &LevelFailedDialogCtrl::close);
    f.operation("reviveByGold", &LevelFailedDialogCtrl::reviveByGold);
    f.operation("reviveByVideo", &LevelFailedDialogCtrl::reviveByVideo);
}

int LevelFailedDialogCtrl::reviveCost() {
    const SystemConfig& prices = ConfigsManager::getInstance().GetSystemConfig();
    const int count = ChapterManager::getInstance().getCurrentLevelRevivedCount();
    return count == 1 ? prices.re1 : count == 2 ? prices.re2 : prices.re3;
}

void LevelFailedDialogCtrl::created() {
    goldText->set(fmt::format("X{}", reviveCost()));
    _txtOwned->set(std::to_string(GoldManager::getInstance().getGold()));
    onRejectRevival = &UIHandler::ShowChapterFailedView;
    offerVideo("level_failed_dialog", "rv_level_revival", [this] { getUp(); });
    the<Calls>().after(surrenderAfter, this, [this] { surrenderText->show(); }, true);
}

void LevelFailedDialogCtrl::enabled() {
    the<Standstill>().begin(object());
}

void LevelFailedDialogCtrl::destroyed() {
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::LevelRevive, false);
}

void LevelFailedDialogCtrl::show(int chapterId, int level, std::function<void()> onAcceptRevival) {
    init(chapterId, level);
    this->onAcceptRevival = std::move(onAcceptRevival);
}

void LevelFailedDialogCtrl::init(int chapterId, int level) {
    _chapterId = chapterId;
    this->level = level;
    processText->setKey("Chapter/NowRecord", fmt::format("<color=#ffa200>{}</color>", level),
                        ChapterManager::getInstance().getChapter(chapterId).num);
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::LevelRevive, true);
}

void LevelFailedDialogCtrl::reviveByGold() {
    press(reviveBtn, [this] { pay(); });
}

void LevelFailedDialogCtrl::pay() {
    const int price = reviveCost();
    if (!GoldManager::getInstance().minusGold(price)) return UIHandler::ShowNotices("UI/NoCoins");
    Game::GradeUpRewardManager::GetInstance().OnCosetFlag(Game::FirstCostType::Revive, 0);
    ChapterManager::getInstance().revive();
    Audio::AudioManager::Instance().PlayAudioEffect("coins");
    report(price == 400 ? "E_4" : price == 800 ? "E_5" : "E_3");
    getUp();
}

void LevelFailedDialogCtrl::getUp() {
    ChapterManager::getInstance().getUp();
    leave(onAcceptRevival);
}

void LevelFailedDialogCtrl::reviveByVideo() {
    press(freeBtn, [this] {
        showVideo("level_relive");
        report("E_1");
    });
}

void LevelFailedDialogCtrl::close() {
    press(surrenderText, [this] {
        report("E_2");
        leave(onRejectRevival);
    });
}

void LevelFailedDialogCtrl::leave(std::function<void()>& outcome) {
    the<Standstill>().end(object());
    UIHandler::close(object(), outcome);
}

void LevelFailedDialogCtrl::report(const char* enterType) const {
    ChapterRun::report("level_relive", {{"enter_type", enterType},
                                        {"chapter_id", ChapterRun::placeOf(_chapterId, level)},
                                        {"ai_level", ChapterRun::computerLevel()}});
}
