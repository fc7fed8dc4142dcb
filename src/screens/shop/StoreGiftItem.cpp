#include "screens/shop/StoreGiftItem.h"

#include "match/effects/ThingPicture.h"
#include "profile/economy/WeaponManager.h"

using Weapon::WeaponManager;

namespace {
const Registered<StoreGiftItem> registered("StoreGiftItem");
}

void StoreGiftItem::describe(Fields& f) {
    f("txtGold", txtGold)("imgIcons", imgIcons)("txtNames", txtNames);
}

void StoreGiftItem::show(const ShopConfig::ShopItem& item) {
    txtGold->set(formatText("X{0}", item.itemCount));
    for (size_t i = 0; i < std::min(item.extraItemIDList.size(), imgIcons.size()); ++i) {
        const int id = item.extraItemIDList[i];
        imgIcons[i]->picture = WeaponManager::getInstance().getWeaponSprite(id);
        if (i < txtNames.size())
            txtNames[i]->follow([id] { return WeaponManager::getInstance().getWeaponName(id); });
    }
}
