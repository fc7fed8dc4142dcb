#include "screens/wheel/TurnTablePage.h"

#include "engine/assets/Resources.h"
#include "engine/time/WallClock.h"
#include "engine/widgets/Image.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/common/RandomUtil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/TurnTableManager.h"
#include "screens/framework/CountDownUI.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/gold/GoldVideoView.h"
#include "screens/showcase/PlayerSpine.h"

namespace {

const Registered<TurnTablePage> registered("TurnTablePage");

TurnTableManager& wheels() {
    return TurnTableManager::GetInstance();
}

std::vector<int> prizesOf(const TurnTableManager::Wheel& wheel, LevelPassType type) {
    std::vector<int> ids;
    for (const TurnTable::TurnTableProbability& slot : wheel.turnTableProbabilities)
        if (slot.type == type) ids.push_back(slot.id);
    return ids;
}

}  // namespace

void TurnTablePage::describe(Fields& f) {
    f("_transGoldButton", _transGoldButton)("_objFreeButton", _objFreeButton);
    f("_transProbabilityShow", _transProbabilityShow)("_objAdsButton", _objAdsButton);
    f("_objAdsGreyButton", _objAdsGreyButton)("_objAdsCDButton", _objAdsCDButton);
    f("_countDownUI", _countDownUI)("_txtGold", _txtGold)("_txtTip", _txtTip)("_objAllReward", _objAllReward);
    f("_transRewardParent", _transRewardParent)("_playerSpine", _playerSpine);
    f("_nextColor", _nextColor)("_otherColor", _otherColor)("_spineChangeTime", _spineChangeTime);
    f.operation("OnGoldButtonClick", &TurnTablePage::OnGoldButtonClick);
    f.operation("OnAdsButtonClick", &TurnTablePage::OnAdsButtonClick);
    f.operation("OnFreeButtonClick", &TurnTablePage::OnFreeButtonClick);
    f.operation("OnProbabilityShowButtonClick", &TurnTablePage::OnProbabilityShowButtonClick);
    f.operation("SetPlayerSpine", &TurnTablePage::SetPlayerSpine);
}

void TurnTablePage::SetData(int id) {
    const auto& wheel = *ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(id);
    _tableID = id;
    _turnTableCost = wheel.price;
    _showAds = wheel.isAds;
    _weaponList = prizesOf(wheel, LevelPassType::Weapon);
    _skinList = prizesOf(wheel, LevelPassType::Skin);
    if (const Object* prizes = resources().prefab(fmt::format("Prefabs/UI/TurnTable/TurnTableReward{}", id)))
        instantiate(prizes, _transRewardParent);
    _txtGold->set(fmt::format("X{}", wheel.price));
    SetPlayerSpine();
    callEvery("SetPlayerSpine", _spineChangeTime, _spineChangeTime);
    showButtons();
}

void TurnTablePage::SetPlayerSpine() {
    _curSpineWeaponID = RandomUtil::RandomIntList(_weaponList, _curSpineWeaponID);
    _curSpineSkinID = RandomUtil::RandomIntList(_skinList, _curSpineSkinID);
    _playerSpine->SetSkinData(_curSpineSkinID, _curSpineWeaponID, -1);
}

// ---- what can be pressed

void TurnTablePage::showButtons() {
    const bool isEmptied = wheels().IsTurnTableAllReward(_tableID);
    const bool isFree = wheels().IsTurnTableFirstFree(_tableID);
    _objAllReward->show(isEmptied);
    _txtTip->object().show(!isEmptied);
    _objFreeButton->show(!isEmptied && isFree);
    _transGoldButton->show(!isEmptied);
    _transGoldButton->get<Image>()->color = isFree ? _otherColor : _nextColor;
    SetRewardCountTips();
    if (isEmptied || isFree || !_showAds) showVideoButton(nullptr);
    else CheckAdsTime();
}

void TurnTablePage::SetRewardCountTips() {
    constexpr int round = TurnTableManager::spinsUntilSomethingNew;
    const int spins = wheels().GetTurnTableTotalRewardCount(_tableID);
    if (spins > 0 && spins % round == 0) _txtTip->setKey("UI/SPIN/Now");
    else _txtTip->setKey("UI/SPIN/Left", round - spins % round);
}

void TurnTablePage::CheckAdsTime() {
    const int64_t left = wheels().GetTurnTableAdsCDTime(_tableID) - the<WallClock>().utc().ticks();
    if (left <= 0) return OnAdsTimeOver();
    showVideoButton(_objAdsCDButton);
    _countDownUI->SetTime(left, [this] { OnAdsTimeOver(); });
}

void TurnTablePage::OnAdsTimeOver() {
    showVideoButton(adverts().IsRewardVideoLoaded() ? _objAdsButton : _objAdsGreyButton);
}

void TurnTablePage::showVideoButton(const Object* which) {
    for (const auto& button : {_objAdsButton, _objAdsGreyButton, _objAdsCDButton})
        button->show(button.get() == which);
}

// ---- spins

void TurnTablePage::press(const Ref<Object>& button, void (TurnTablePage::*action)()) {
    UI::Common::Effect::rebound(button, [this, action] { (this->*action)(); });
}

// The grey button tries too: a video may have been loaded since.
void TurnTablePage::OnAdsButtonClick() {
    press(_objAdsButton->isShown() ? _objAdsButton : _objAdsGreyButton, &TurnTablePage::spinForVideo);
}

void TurnTablePage::spinForGold() {
    if (Gold::GoldManager::getInstance().getGold() < _turnTableCost)
        return UI::GoldVideoView::tellOfTooLittleGold();
    StatUtilEvent::OnTurnTableEvent2("spin_costclick", _tableID);
    wheels().TurnTable(_tableID, false, {}, false);
    showButtons();
}

void TurnTablePage::spinForVideo() {
    StatUtilEvent::OnTurnTableEvent2("spin_freeclick", _tableID);
    const auto spun = [page = Ref<TurnTablePage>(this)] {
        if (page) page->showButtons();
    };
    wheels().TurnTable(_tableID, true, spun, false);
}

void TurnTablePage::spinForFree() {
    StatUtilEvent::OnTurnTableEvent2("spin_freeclick", _tableID);
    wheels().TurnTable(_tableID, true, {}, true);
    wheels().SetTurnTableFirstFree(_tableID);
    showButtons();
}

void TurnTablePage::showOdds() {
    StatUtilEvent::OnTurnTableEvent2("spin_tipshow", _tableID);
    UIHandler::ShowProbabilityShowView(_tableID);
}
