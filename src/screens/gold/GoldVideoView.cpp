#include "screens/gold/GoldVideoView.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/ItemManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/gold/showGold.h"

namespace {
const Registered<UI::GoldVideoView> registered("GoldVideoView");
}

namespace UI {

void GoldVideoView::tellOfTooLittleGold() {
    if (isOpen()) Item::ItemManager::getInstance().OnShowWithFreeGold();
    UIHandler::ShowNotices("UI/NoCoins");
}

void GoldVideoView::describe(Fields& f) {
    GoldVideoOffer::describe(f);
    f("_transGoldParent", _transGoldParent)("btnEnable", btnEnable);
    f.operation("Init", &GoldVideoView::Init);
    f.operation("BtnBuy", &GoldVideoView::BtnBuy).operation("OnSkipClick", &GoldVideoView::OnSkipClick);
}

void GoldVideoView::Init() {
    showGold(GetGoldReceived(), *_transGoldParent);
    showTimes();
    adverts().EnterAdScenario("gold_video_getter");
}

}  // namespace UI
