// The openers of the views where something is won or bought.
#include "engine/object/World.h"
#include "screens/framework/UIHandler.h"
#include "screens/gold/BuyGoldCtrl.h"
#include "screens/pass/LevelPassView.h"
#include "screens/recommendation/WeaponRecommendView.h"
#include "screens/task/DailyTaskRefreshDialog.h"
#include "screens/wheel/ProbabilityShowView.h"
#include "screens/wheel/TurnTableView.h"

void UIHandler::OpenLevelPassView(LevelPassType showType, int showID, std::function<void()> closeCallback) {
    if (auto* view = open<LevelPassView>("Prefabs/UI/LevelPass/LevelPassView", mid()))
        view->OnShow(showType, showID, std::move(closeCallback));
}

void UIHandler::ShowTurnTableMainView() {
    make("Prefabs/UI/TurnTable/TurnTableMainView", mid());
}

void UIHandler::ShowTurnTableView(const TurnTableView::Slots& config, int rewardIndex, int animationClip) {
    if (auto* view = open<TurnTableView>("Prefabs/UI/TurnTable/TurnTableView", mid()))
        view->SetItemData(config, rewardIndex, animationClip);
}

void UIHandler::ShowProbabilityShowView(int showIndex) {
    if (auto* view = open<ProbabilityShowView>("Prefabs/UI/TurnTable/ProbabilityShowView", mid()))
        view->SetData(showIndex);
}

void UIHandler::ShowDailyTaskRefreshDialog(Object* parent, std::function<void()> onRefresh) {
    if (auto* dialog = open<DailyTaskRefreshDialog>("Prefabs/UI/Dialog/DailyTaskRefreshDialog", parent))
        dialog->refreshCallback = std::move(onRefresh);
}

// The match waits for the callback, also when nothing could open.
void UIHandler::ShowRecommendWeapon(const std::vector<int>& lockWeaponList, std::function<void()> callback) {
    constexpr size_t few = 3;
    const char* path = lockWeaponList.size() <= few ? "Prefabs/UI/WeaponRecommendSmallView"
                                                    : "Prefabs/UI/WeaponRecommendView";
    if (auto* view = open<WeaponRecommendView>(path, the<World>().find("Canvas")))
        view->OnShow(lockWeaponList, std::move(callback));
    else if (callback) callback();
}

BuyGoldCtrl* UIHandler::ShowBuyGold() {
    auto* dialog = open<BuyGoldCtrl>("Prefabs/UI/BuyGold", toast());
    if (dialog) dialog->show();
    return dialog;
}
