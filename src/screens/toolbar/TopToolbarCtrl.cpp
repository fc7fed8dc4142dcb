#include "screens/toolbar/TopToolbarCtrl.h"

#include "engine/object/World.h"
#include "engine/time/Standstill.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "match/controls/ControlModeManger.h"
#include "match/round/AdManagerExtend.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "profile/config/Global.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/progression/DuelManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/PlayerManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/ThingPicture.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/pass/LevelPassExp.h"
#include "screens/settings/SettingLayer.h"
#include "screens/toolbar/HomeReports.h"

using Ad::AdManagerExtend;
using BannerIndex = AdManagerExtend::BannerIndex;
using Duel::DuelType;
using Gold::GoldManager;
using UI::Common::Effect;

namespace {

const Registered<TopToolbarCtrl> registered("TopToolbarCtrl");

constexpr Vec2 leftMiddle{0, 0.5f}, rightMiddle{1, 0.5f};

void show(const Ref<Object>& part, bool shown) {
    if (part) part->show(shown);
}

void put(const Ref<Object>& part, Vec2 anchor, Vec2 place) {
    if (!part) return;
    Rect& rect = *part->get<Rect>();
    rect.setAnchors(anchor);
    rect.setAnchored(place);
}

// After 0 seconds it is there at once.
void popUp(const Ref<Object>& part, float seconds) {
    constexpr float popTime = 0.12f;
    if (!part) return;
    killTweens(*part);
    part->setLocalScale(seconds > 0 ? Vec3(0, 0, 1) : Vec3(1, 1, 1));
    if (seconds > 0) scaleTo(*part, 1, popTime).delay(seconds).unscaled();
}

DuelType duelType() {
    const Ref<GameManager>& match = GameManager::Instance();
    return match ? match->duelType : DuelType::One;
}

bool isMatch() {
    return the<World>().scene() != "Main" && the<World>().scene() != "Menu";
}

}  // namespace

void TopToolbarCtrl::describe(Fields& f) {
    f("homeBtn", homeBtn)("setting", setting)("pauseBtn", pauseBtn)("continueBtn", continueBtn);
    f("_objExp", _objExp)("_objGold", _objGold)("_objEidtor", _objEidtor)("_objNetworkPing", _objNetworkPing);
    f("_objPauseVeil", _objPauseVeil)("_txtGrade", _txtGrade)("_txtGold", _txtGold)("_imgExp", _imgExp);
    f("_levelPassExp", _levelPassExp)("_tranBtnGold", _tranBtnGold)("_objGoldAdd", _objGoldAdd);
    f("_objPlayerDataButton", _objPlayerDataButton)("_playerIcon", _playerIcon);
    f("_homeInMatch", _homeInMatch)("_homeInResult", _homeInResult);
    f("_goldInMatch", _goldInMatch)("_goldInResult", _goldInResult)("scenceType", scenceType);
    f("_resultDelay", _resultDelay);
    f.operation("btnHome", &TopToolbarCtrl::btnHome);
    f.operation("btnSetting", &TopToolbarCtrl::btnSetting);
    f.operation("OnClickShop", &TopToolbarCtrl::OnClickShop);
    f.operation("OnPlayerDataButtonClick", &TopToolbarCtrl::OnPlayerDataButtonClick);
    f.operation("OnClickPause", &TopToolbarCtrl::OnClickPause);
    f.operation("OnClickContinue", &TopToolbarCtrl::OnClickContinue);
}

void TopToolbarCtrl::firstRun() {
    GoldManager::getInstance().goldRefreshEvent.add(this, &TopToolbarCtrl::refresh);
    ChangePlayerIcon();
}

// ---- what it tells

void TopToolbarCtrl::ChangeExpData() {
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    if (_txtGrade) _txtGrade->setKey("Label/Grade", grade.Level());
    if (_imgExp) _imgExp->fill = grade.GetExpPercentage();
    if (LevelPassManager& pass = LevelPassManager::GetInstance(); _levelPassExp && pass.isActive) {
        pass.CheckCanReceive();
        _levelPassExp->Refresh();
        _levelPassExp->object().show();
        show(_objExp, false);
    }
    if (!the<Global>().IAP_ENABLE) show(_objGoldAdd, false);
    refresh(GoldManager::getInstance().getGold());
}

void TopToolbarCtrl::ChangePlayerIcon() {
    if (!_playerIcon) return;
    const int icon = UserDataManager::GetInstance().settingSaveData->iconid;
    _playerIcon->picture = Skin::SkinManager::getInstance().getSkinIconSprite(icon);
}

void TopToolbarCtrl::refresh(int gold) {
    if (_txtGold) _txtGold->set(std::to_string(gold));
}

void TopToolbarCtrl::SetGoldActive(bool active) {
    show(_objGold, active);
}

// ---- pause

// A fight on this device waits for a player who turns to another window.
void TopToolbarCtrl::frame() {
    if (!pauseBtn || !pauseBtn->isShown() || duelType() == DuelType::NetworkTwo) return;
    if (the<Input>().wentAway() && the<Clock>().frame() > 0) OnClickPause();
}

void TopToolbarCtrl::OnClickPause() {
    closeControlDialog();
    showPaused(true);
    the<Standstill>().begin(*this, [this] { showPaused(false); });
    AdManagerExtend::ShowBanner(BannerIndex::GamingPause, true);
}

void TopToolbarCtrl::OnClickContinue() {
    showPaused(false);
    the<Standstill>().end(*this);
    AdManagerExtend::ShowBanner(BannerIndex::InActive, false);
}

void TopToolbarCtrl::showPaused(bool paused) {
    for (const auto& part : {pauseBtn, _objNetworkPing}) show(part, !paused);
    for (const auto& part : {continueBtn, homeBtn, _objExp, _objGold, _objEidtor, _objPauseVeil})
        show(part, paused);
}

// The question how to steer may be open over the match. It then goes on with what was chosen last.
void TopToolbarCtrl::closeControlDialog() const {
    if (const auto close = Game::ControlModeManger::getInstance().closeViewCallback) close();
}

// ---- settings

void TopToolbarCtrl::btnSetting() {
    Effect::rebound(setting, [this] { openSettings(); });
}

void TopToolbarCtrl::openSettings() {
    if (the<NetworkDuels>().isPlayerReady()) return;
    SettingLayer* settings = SettingLayer::Show();
    if (!settings) return;
    closeControlDialog();
    the<Standstill>().begin(*settings, [settings] { settings->leave(); });
    AdManagerExtend::ShowBanner(BannerIndex::SettingView, true);
}

// ---- shop and profile

void TopToolbarCtrl::OnClickShop() {
    if (!the<Global>().IAP_ENABLE) return;
    Effect::rebound(_tranBtnGold, [] {
        if (!the<NetworkDuels>().isPlayerReady()) UIHandler::ShowShopIAP();
    });
}

void TopToolbarCtrl::OnPlayerDataButtonClick() {
    const auto refreshing = [this](void (TopToolbarCtrl::*part)()) {
        return [toolbar = Ref<TopToolbarCtrl>(this), part] {
            if (toolbar) (toolbar.get()->*part)();
        };
    };
    Effect::rebound(_objPlayerDataButton, [refreshing] {
        UIHandler::ShowPlayerDataView(refreshing(&TopToolbarCtrl::ChangePlayerIcon),
                                      refreshing(&TopToolbarCtrl::ChangeExpData));
    });
}

// ---- home

void TopToolbarCtrl::btnHome() {
    reportPageLeft(scenceType);
    Effect::rebound(homeBtn, [this] { goHome(); });
}

void TopToolbarCtrl::goHome() {
    if (the<NetworkDuels>().chosen()) return NetworkHomeCallback();
    const auto goOn = [toolbar = Ref<TopToolbarCtrl>(this)] {
        if (toolbar) toolbar->backHomeCallback();
    };
    AdManagerExtend::showBetweenPages("int_main_show", "main_show", goOn);
}

void TopToolbarCtrl::backHomeCallback() {
    const DuelType type = duelType();
    reportWayHome(type);
    AdManagerExtend::ShowBanner(BannerIndex::InActive, false);
    PlayerNameSpace::PlayerManager::getInstance().login();
    if (!isMatch()) {
        const Object* above = object().parent();
        if (above && above->parent()) above->parent()->hide();
        return;
    }
    GameManager::Instance()->backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    const bool asks =
        type == DuelType::One || type == DuelType::Two || type == DuelType::Rank || type == DuelType::Level;
    if (asks && the<World>().scene() == "duel") return showDuelInterruptTips();
    leaveMatch();
}

// A chapter is not given up that way: its run waits for him.
void TopToolbarCtrl::leaveMatch() {
    GameBegin* match = GameBegin::GetInstance();
    if (!match) return the<World>().load("Main");
    if (duelType() != DuelType::Level) Duel::DuelManager::getInstance().interruptDuel();
    match->LeaveDuel();
}

void TopToolbarCtrl::showDuelInterruptTips() {
    AlertDialog* question = AlertDialog::Load();
    if (!question) return leaveMatch();
    const bool isChapter = duelType() == DuelType::Level;
    question->init("UI/QuitOrNot", isChapter ? "UI/NotSave" : "UI/NotSave1", "UI/Cancel", "UI/Quit");
    question->alertEvent.add(this, &TopToolbarCtrl::alertCallback);
}

void TopToolbarCtrl::alertCallback(AlertDialog::AlertSelect answer) {
    if (answer != AlertDialog::AlertSelect::No) return;
    reportDuelGivenUp(duelType());
    leaveMatch();
}

void TopToolbarCtrl::NetworkHomeCallback() {
    AlertDialog* question = AlertDialog::Load();
    if (!question) return;
    question->init("UI/Tips", "Wifi/Tips/Quit", "Wifi/Cancel", "UI/Quit");
    question->alertEvent.add(this, &TopToolbarCtrl::NetworkAlertCallback);
}

void TopToolbarCtrl::NetworkAlertCallback(AlertDialog::AlertSelect answer) {
    INetworkDuel* network = the<NetworkDuels>().running;
    if (answer == AlertDialog::AlertSelect::No && network) network->OnRoomBackHome();
}

// ---- between two rounds

void TopToolbarCtrl::EnterResultModel() {
    showPaused(false);
    for (const auto& part : {pauseBtn, _objNetworkPing}) show(part, false);
    for (const auto& part : {homeBtn, _objExp, _objGold}) show(part, true);
    put(homeBtn, leftMiddle, _homeInResult);
    put(_objGold, rightMiddle, _goldInResult);
    for (const auto& part : {homeBtn, _objExp, _objGold}) popUp(part, _resultDelay);
    ChangeExpData();
}

void TopToolbarCtrl::ExitResultModel() {
    showPaused(false);
    put(homeBtn, rightMiddle, _homeInMatch);
    put(_objGold, rightMiddle, _goldInMatch);
    for (const auto& part : {homeBtn, _objExp, _objGold}) popUp(part, 0);
}
