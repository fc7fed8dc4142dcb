#include "screens/gold/enterShop.h"

#include "engine/store/Preferences.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/UIHandler.h"

void enterShop(ShopDoor door) {
    StatUtilEvent::report("shop_show",
                          {EventParameters::weapons(""),
                           {"enter_type", std::to_string(static_cast<int>(door))},
                           {"level_id", std::to_string(UserDataManager::GetInstance().funPatternCount)}});
    the<Preferences>().setText("open_shop_type", "2");
    UIHandler::ShowShopIAP();
}
