#include "screens/shop/ShopOffer.h"

#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/economy/ShopManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"

using Item::ItemManager;

namespace Shop::Offer {

namespace {

constexpr int goldItem = 1;

void show(const ItemManager::List& things) {
    ItemManager::getInstance().OnShowGetItemDialog(things, true, the<Language>().text("UI/OK"), {}, {});
}

}  // namespace

const Item* withId(int shopID) {
    return ConfigsManager::getInstance().GetShopConfig().GetShopItemByID(shopID);
}

std::string price(const Item& item) {
    return item.localizedPriceString.empty() ? "$" + item.value : item.localizedPriceString;
}

std::string oldPrice(const Item& item) {
    return "$" + item.originalValue;
}

std::string discount(const Item& item) {
    return formatText("{0}%\nOFF", item.offTip);
}

void buy(const std::string& productName) {
    if (productName.empty()) return;
    StatUtilEvent::OnShopEvent("shop_purchaseclick", productName, "");
    ShopManager::getInstance().buyItem(productName);
}

void report(const char* event, const std::string& productName) {
    StatUtilEvent::report(event,
                          {{"weapon_num", Weapon::WeaponManager::getInstance().GetWeaponString()},
                           {"enter_type", the<Preferences>().getText("open_shop_type", "1")},
                           {"level_id", std::to_string(*UserDataManager::GetInstance().funPatternCount)},
                           EventParameters::only(!productName.empty(), {"shop_id", productName})});
}

void ShowReward(const Item& item) {
    ItemManager& items = ItemManager::getInstance();
    ItemManager::List things;
    if (item.itemCount > 0)
        things.push_back(items.GetItemData(ItemManager::Type::Item, goldItem, item.itemCount));
    for (const std::vector<int>& weapons : {item.itemId, item.extraItemIDList}) {
        if (weapons.empty() || weapons.front() == 0) continue;
        for (const int id : weapons) things.push_back(items.GetItemData(ItemManager::Type::Weapon, id, 0));
    }
    show(things);
}

void showThing(const Item& item) {
    const bool isSkin = item.itemType == Kind::skin;
    const ItemManager::Type type = isSkin ? ItemManager::Type::Skin : ItemManager::Type::Weapon;
    show({ItemManager::getInstance().GetItemData(type, item.itemId.at(0), isSkin ? 1 : 0)});
}

}  // namespace Shop::Offer
