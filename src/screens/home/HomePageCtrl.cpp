#include "screens/home/HomePageCtrl.h"

#include "engine/assets/Resources.h"
#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/common/AudioManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/ShopManager.h"
#include "profile/economy/StoreGiftManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/PlayerDataBase.h"
#include "profile/store/PlayerManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/community/DiscordEntranceCtrl.h"
#include "screens/framework/Effect.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/gold/enterShop.h"
#include "screens/home/HeroSuitCtrl.h"
#include "screens/home/NetworkEntrance.h"
#include "screens/home/tellUnsaved.h"

using Game::PlayerGradeManager;

namespace {

const Registered<UI::MainUI::HomePageCtrl> registered("HomePageCtrl");

constexpr int teamUnlock = 3;      // the grade that opens team battles
constexpr int clubUnlock = 99999;  // nobody gets there: the club's button stays hidden

const UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

const SystemConfig& system() {
    return ConfigsManager::getInstance().GetSystemConfig();
}

void showLock(Object& lock, bool isOpen, int grade) {
    lock.show(!isOpen);
    lock.getBelow<Text>(Hidden::include)->setKey("Label/Grade", grade);
}

void openGift(const Ref<Object>& button, int shopID) {
    UI::Common::Effect::rebound(button,
                                [shopID] { StoreGiftManager::GetInstance().OpenStoreGiftDialog(shopID); });
}

}  // namespace

namespace UI::MainUI {

void HomePageCtrl::describe(Fields& f) {
    f("_discordCtrl", _discordCtrl);
    f("_txtVersion", _txtVersion)("_heroSuitCtrl", _heroSuitCtrl);
    f("_objLevelLock", _objLevelLock)("_objRankLock", _objRankLock)("_objTeamLock", _objTeamLock);
    f("_objTurnTableButton", _objTurnTableButton)("_leaderboardBtn", _leaderboardBtn);
    f("shopBtn", shopBtn)("_objNoAdsButton", _objNoAdsButton)("_objNewUserButton", _objNewUserButton);
    f("_objControllerTip", _objControllerTip);
    f.operation("OnSoloClick", &HomePageCtrl::OnSoloClick)
        .operation("OnTeamClick", &HomePageCtrl::OnTeamClick);
    f.operation("OnPKClick", &HomePageCtrl::OnPKClick);
    f.operation("OnNetworkClick", &HomePageCtrl::OnNetworkClick);
    f.operation("OnTurnTableButtonClick", &HomePageCtrl::OnTurnTableButtonClick);
    f.operation("btnShop", &HomePageCtrl::btnShop);
    f.operation("OnNoAdsbuttonClick", &HomePageCtrl::OnNoAdsbuttonClick);
    f.operation("OnGiftButtonClick", &HomePageCtrl::OnGiftButtonClick);
    f.operation("OnCloseTipClick", &HomePageCtrl::OnCloseTipClick);
}

void HomePageCtrl::firstRun() {
    shopBtn->show(the<Global>().IAP_ENABLE);
    showModes();
    reopenChapters();
    RefreshGiftButton();
    Shop::ShopManager::getInstance().onItemBuy.add(this, &HomePageCtrl::RefreshGiftButton);
    PlayerNameSpace::PlayerManager::getInstance().login();
    Audio::AudioManager::Instance().PlayBGAudio("MainBackgroundSong");
    _txtVersion->set(fmt::format("v{}.{}", Device::version(), system().NetworkVersion));
    askForName();
    showSeasonPass();
    makeUpForTrophies();
    _discordCtrl->OnInit(PlayerGradeManager::GetInstance().Level(), clubUnlock);
    tellUnsaved();
}

void HomePageCtrl::Refresh() {
    showModes();
    _heroSuitCtrl->ShowModel();
}

void HomePageCtrl::showModes() {
    const PlayerGradeManager& grade = PlayerGradeManager::GetInstance();
    showLock(*_objLevelLock, grade.IsUnLockLevelMode(), system().levelUnlock);
    showLock(*_objRankLock, grade.IsUnLockRankMode(), system().divisionUnlock);
    showLock(*_objTeamLock, grade.IsUnLockTeamMode(), teamUnlock);
    _leaderboardBtn->show(grade.IsUnLockLevelMode());
}

void HomePageCtrl::RefreshGiftButton() {
    const StoreGiftManager& gifts = StoreGiftManager::GetInstance();
    _objNoAdsButton->show(gifts.IsStoreGiftShow(StoreGiftType::NoAds));
    _objNewUserButton->show(gifts.IsStoreGiftShow(StoreGiftType::NewUser));
}

// ---- what the player finds when he comes home

// From a chapter back to its page, once.
void HomePageCtrl::reopenChapters() {
    using Page = GameManager::PageType;
    GameManager& match = *GameManager::Instance();
    if (match.backPageType != Page::LEVEL_PATTERN_PAGE) return;
    match.backPageType = Page::FUN_PATTERN_PAGE;
    MainRouteCtrl::GetMainRouteCtrl()->showLevelPatternPage();
}

void HomePageCtrl::askForName() {
    if (std::exchange(the<Global>().isShowPlayerNameView, false)) UIHandler::ShowPlayerNameView();
}

// The season pass opens by itself once in a run, when something waits in it. News of the game come after it.
void HomePageCtrl::showSeasonPass() {
    LevelPassManager& pass = LevelPassManager::GetInstance();
    const bool isFromNetwork = GameManager::Instance()->duelType == Duel::DuelType::NetworkTwo;
    if (!pass.isActive || !pass.CanReceive() || !pass.autoShow ||
        (isFromNetwork && !NetworkEntrance::offersPass()))
        return UIHandler::ShowVersionUpdateDialog();
    pass.autoShow = false;
    UIHandler::OpenLevelPassView({}, 0, &UIHandler::ShowVersionUpdateDialog);
    StatUtilEvent::OnLevelPassShowEvent("pass_show", "4", 0, 0, 0);
}

// Chapters that were passed before there were trophies count as well.
void HomePageCtrl::makeUpForTrophies() {
    const std::vector<int>& passed = profile().levelSaveData->unlockChapterList;
    if (profile().TrophyNum != 0 || passed.empty()) return;
    CupManager::getInstance().AddCup(
        Level::ChapterManager::getInstance().GetAllRewardCupExByChapterID(passed.back()));
    PlayerDataBase::Instance().SaveToCould();
}

// ---- pages over it

void HomePageCtrl::onPageShow() {
    the<Preferences>().setText("open_shop_type", "1");
}

// With the scene all pages close, too, and the home page is gone as well.
void HomePageCtrl::onPageClosed() {
    if (object().isShown()) _heroSuitCtrl->ShowModel();
}

void HomePageCtrl::tellViewClosed() {
    const MainRouteCtrl* router = MainRouteCtrl::GetMainRouteCtrl();
    if (router && router->homePageCtrl) router->homePageCtrl->onPageClosed();
}

void HomePageCtrl::rest(bool isCovered) {
    if (object().ownFlag() != isCovered) return;
    object().show(!isCovered);
    if (!isCovered) _heroSuitCtrl->ShowModel();
}

// ---- buttons; the router opens the pages

void HomePageCtrl::OnSoloClick() {
    StatUtilEvent::reportProgress("solo_click", fmt::format("1p_{}", *profile().SoloGameCount));
}

void HomePageCtrl::OnTeamClick() {
    StatUtilEvent::reportProgress("team_click", fmt::format("4p_{}", *profile().TeamGameCount));
}

void HomePageCtrl::OnPKClick() {
    UIHandler::ShowTwoPlayerSelectView();
    StatUtilEvent::reportProgress("pk_click", fmt::format("2p_{}", *profile().PkGameCount));
}

void HomePageCtrl::OnNetworkClick() {
    NetworkEntrance::open();
}

void HomePageCtrl::OnTurnTableButtonClick() {
    Common::Effect::rebound(_objTurnTableButton, [] {
        StatUtilEvent::OnTurnTableEvent("main_spinshow");
        UIHandler::ShowTurnTableMainView();
    });
}

void HomePageCtrl::btnShop() {
    enterShop(ShopDoor::homePage);
}

void HomePageCtrl::OnNoAdsbuttonClick() {
    openGift(_objNoAdsButton, StoreGiftManager::NOADS_SHOP_ID);
}

void HomePageCtrl::OnGiftButtonClick() {
    openGift(_objNewUserButton, StoreGiftManager::NEWUSER_SHOP_ID);
}

}  // namespace UI::MainUI
