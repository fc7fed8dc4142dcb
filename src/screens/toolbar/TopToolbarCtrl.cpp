#include "screens/toolbar/TopToolbarCtrl.h"

#include "engine/object/World.h"
#include "engine/time/Standstill.h"
#include "match/controls/ControlModeManger.h"
#include "match/effects/ThingPicture.h"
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

void show(const Ref<Object>& part, bool shown) {
    if (part) part->show(shown);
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
    f("homeBtn", homeBtn)("setting", setting);
    f("_objExp", _objExp)("_objGold", _objGold)("_txtGrade", _txtGrade)("_txtGold", _txtGold);
    f("_imgExp", _imgExp);
    f("_levelPassExp", _levelPassExp)("_tranBtnGold", _tranBtnGold)("_objGoldAdd", _objGoldAdd);
    f("_objPlayerDataButton", _objPlayerDataButton)("_playerIcon", _playerIcon)("scenceType", scenceType);
    f.operation("btnHome", &TopToolbarCtrl::btnHome);
    f.operation("btnSetting", &TopToolbarCtrl::btnSetting);
    f.operation("OnClickShop", &TopToolbarCtrl::OnClickShop);
    f.operation("OnPlayerDataButtonClick", &TopToolbarCtrl::OnPlayerDataButtonClick);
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

// ---- settings

void TopToolbarCtrl::btnSetting() {
    Effect::rebound(setting, [this] { openSettings(); });
}

void TopToolbarCtrl::openSettings() {
    if (the<NetworkDuels>().isPlayerReady()) return;
    SettingLayer* settings = SettingLayer::Show();
    if (!settings) return;
    Game::ControlModeManger::getInstance().closeView();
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
