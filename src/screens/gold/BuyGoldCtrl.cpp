#include "screens/gold/BuyGoldCtrl.h"

#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"

namespace {
const Registered<BuyGoldCtrl> registered("BuyGoldCtrl");
}

void BuyGoldCtrl::describe(Fields& f) {
    GoldVideoOffer::describe(f);
    f("goldNum", goldNum)("buyBtn", buyBtn)("disabledBuyBtn", disabledBuyBtn);
    f.operation("show", &BuyGoldCtrl::show);
    f.operation("btnBuy", &BuyGoldCtrl::btnBuy).operation("btnClose", &BuyGoldCtrl::btnClose);
}

void BuyGoldCtrl::show() {
    buyBtn->show(isOpen());
    disabledBuyBtn->show(!isOpen());
    if (isOpen()) showTimes();
    const std::string amount = std::to_string(GetGoldReceived());
    goldNum->set(amount);
    disabledBuyBtn->getBelow<Text>(Hidden::include)->set(amount);
    adverts().EnterAdScenario("buy_gold");
}

// Beyond the table it goes on with the last amount.
int BuyGoldCtrl::GetGoldReceived() const {
    const int listed = GoldVideoOffer::GetGoldReceived();
    return listed > 0 ? listed : ConfigsManager::getInstance().GetSystemConfig().gold5ByVideo;
}
