#pragma once
#include "engine/prelude.h"

// What the shop would sell. Nothing is sold for money at present; see Global::IAP_ENABLE.
struct ShopConfig {
    enum class Kind { noAds, gold, weapon, skin, bundle };
    struct ShopItem {
        int id = 0;  // 1 without adverts, 7 for new players, 8 the season pass's track of videos
        std::string productId;
        std::string itemName;  // key of its text
        int itemCount = 0;
        int index = 0;      // place in the shop; below 3 it is not listed
        std::string value;  // price as players read it
        int cnValue = 0, cnIosId = 0;
        std::string globalIosId;
        int type = 0;
        std::vector<int> itemId;
        Kind itemType{};
        int goldIcon = 0;
        std::string itemDesc;
        bool isBindedPack = false;
        std::string localizedPriceString;
        int offTip = 0;
        std::vector<int> extraItemIDList, extraItemTypeList;
        std::string originalValue;  // price before the reduction

        const std::string& productName() const { return productId; }
        void describe(Fields& f) {
            f("id", id)("productId", productId)("itemName", itemName)("itemCount", itemCount);
            f("index", index)("value", value)("cnValue", cnValue)("cnIosId", cnIosId);
            f("globalIosId", globalIosId)("type", type)("itemId", itemId)("itemType", itemType);
            f("goldIcon", goldIcon)("itemDesc", itemDesc)("isBindedPack", isBindedPack);
            f("localizedPriceString", localizedPriceString)("offTip", offTip);
            f("extraItemIDList", extraItemIDList)("extraItemTypeList", extraItemTypeList);
            f("originalValue", originalValue);
        }
    };
    std::vector<ShopItem> shopItems;

    // Nothing when no row has it.
    const ShopItem* GetShopItemByName(const std::string& productName) const;
    const ShopItem* GetShopItemByID(int id) const;
};
