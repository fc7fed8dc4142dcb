#include "profile/config/ShopConfig.h"

#include "profile/config/Rows.h"

const ShopConfig::ShopItem* ShopConfig::GetShopItemByName(const std::string& productName) const {
    return rowWith(shopItems, &ShopItem::productId, productName);
}

const ShopConfig::ShopItem* ShopConfig::GetShopItemByID(int id) const {
    return rowWith(shopItems, &ShopItem::id, id);
}
