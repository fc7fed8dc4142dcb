#include "screens/gold/GoldDisplayCtrl.h"

#include "profile/config/Global.h"
#include "profile/economy/GoldManager.h"
#include "screens/framework/Effect.h"
#include "screens/gold/enterShop.h"

namespace {
const Registered<Gold::GoldDisplayCtrl> registered("GoldDisplayCtrl");
}

namespace Gold {

void GoldDisplayCtrl::describe(Fields& f) {
    f("gold", gold)("button", button)("objAdd", objAdd);
    f.operation("btnBuy", &GoldDisplayCtrl::btnBuy);
}

void GoldDisplayCtrl::created() {
    GoldManager& manager = GoldManager::getInstance();
    refresh(manager.getGold());
    manager.goldRefreshEvent.add(this, &GoldDisplayCtrl::refresh);
    for (const auto& part : {button, objAdd}) part->show(the<Global>().IAP_ENABLE);
}

void GoldDisplayCtrl::btnBuy() {
    if (the<Global>().IAP_ENABLE) UI::Common::Effect::rebound(button, [] { enterShop(ShopDoor::goldCount); });
}

}  // namespace Gold
