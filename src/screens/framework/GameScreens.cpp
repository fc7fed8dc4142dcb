#include "screens/framework/GameScreens.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/state/GameSettingHelper.h"
#include "network/rooms/IRoomPage.h"
#include "profile/config/TurnTableConfig.h"
#include "screens/collections/GetItemDialogCtrl.h"
#include "screens/collections/GetSkinDialog.h"
#include "screens/collections/ItemCtrl.h"
#include "screens/framework/BasePageCtrl.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/gold/GoldVideoView.h"
#include "screens/network/NetworkRoomJoinView.h"
#include "screens/results/UISingleModeResult.h"
#include "screens/shop/StoreGiftDialog.h"

void GameScreens::ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                              const std::vector<Value>& paramList) {
    UIHandler::ShowNotices(localiztionKey, defaultValue, paramList);
}

void GameScreens::ShowOffline() {
    UI::OfflineDialogCtrl::ShowInGaming();
}

void GameScreens::OpenLevelPassView(LevelPassType showType, int showID, Done closeCallback) {
    UIHandler::OpenLevelPassView(showType, showID, std::move(closeCallback));
}

Object* GameScreens::OnShow(const std::string& path, Object* parent) {
    return UIHandler::make(path, parent ? parent : UIHandler::toast());
}

// ---- what was won

void GameScreens::OpenLevelPassRewardView(const std::vector<LevelPassType>& types,
                                          const std::vector<int>& ids, bool isAdvanced, Done closeCallback,
                                          const std::string& title) {
    UIHandler::OpenLevelPassRewardView(types, ids, isAdvanced, std::move(closeCallback), title);
}

void GameScreens::ShowGetItemDialog(const std::vector<Item::ItemData*>& dataList, bool showItemName,
                                    const std::string& acceptButtonName, Done onAccepted, Done onClosed,
                                    Object* parent) {
    auto* dialog =
        UIHandler::open<GetItemDialogCtrl>("Prefabs/UI/GetItemDialog", parent ? parent : UIHandler::toast());
    if (!dialog) return;
    dialog->OnInit(dataList, showItemName);
    dialog->onAccept = std::move(onAccepted);
    dialog->onClosed = std::move(onClosed);
    if (!acceptButtonName.empty()) dialog->setAcceptButtonName(acceptButtonName);
}

void GameScreens::ShowItem(Object* parent, const Object* itemTemplate, Item::ItemData* data,
                           bool displayItemName) {
    instantiate(itemTemplate, parent)->get<ItemCtrl>()->OnInit(data, displayItemName);
}

void GameScreens::ShowGetSkinDialog(Object* parent, int skinQuality, int avatarIndex, Done onAccepted) {
    if (auto* dialog =
            UIHandler::open<GetSkinDialog>("Prefabs/UI/GetSkinDialog", parent ? parent : UIHandler::toast()))
        dialog->OnInit(skinQuality, avatarIndex, std::move(onAccepted));
}

void GameScreens::ShowTurnTableView(const TurnTable::TurnTableDataConfig& config, int rewardIndex,
                                    int animationClip) {
    UIHandler::ShowTurnTableView(config.turnTableProbabilities, rewardIndex, animationClip);
}

// ---- offers

void GameScreens::ShowGoldVideoView() {
    if (auto* view =
            UIHandler::open<UI::GoldVideoView>("Prefabs/UI/Dialog/GoldVideoView", UIHandler::toast()))
        view->Init();
}

void GameScreens::ShowStoreGiftDialog(int shopID) {
    const UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl();
    Object* const parent = router ? &router->object() : nullptr;
    if (auto* dialog = UIHandler::open<StoreGiftDialog>("Prefabs/UI/StoreGift/StoreGiftDialog", parent))
        dialog->OnShow(shopID);
}

// ---- the match

void GameScreens::ShowRecommendWeapon(const std::vector<int>& lockWeaponList, Done callback) {
    UIHandler::ShowRecommendWeapon(lockWeaponList, std::move(callback));
}

void GameScreens::ShowRankSuccessView() {
    UIHandler::ShowRankSuccessView();
}

void GameScreens::ShowRankFailView() {
    UIHandler::ShowRankFailView();
}

void GameScreens::EndResultPage() {
    const Object* page = the<World>().find("Canvas/Center/EndMessage");
    if (auto* result = page ? page->get<Game::UISingleModeResult>() : nullptr) result->GameEnd();
}

void GameScreens::SwitchGameSettings(bool isGravity, bool isMap, bool isNotHurt) {
    GameSettingHelper& rules = GameSettingHelper::Instance();
    rules.gravity.SetToggle(isGravity);
    rules.map.SetToggle(isMap);
    rules.hurt.SetToggle(isNotHurt);
}

// ---- duels over the network

void GameScreens::ShowVersionUpdateDialog() {
    UIHandler::ShowVersionUpdateDialog();
}

IRoomPage* GameScreens::ShowNetworkPage() {
    UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl();
    return router ? dynamic_cast<IRoomPage*>(router->ShowNetworkPage()) : nullptr;
}

void GameScreens::CloseRoomList() {
    NetworkRoomJoinView::TryHideUI();
}

void GameScreens::ShowNetworkLoseTip(const std::string& localiztionKey, Done callback) {
    UIHandler::ShowNetworkLoseTip(localiztionKey, std::move(callback));
}
