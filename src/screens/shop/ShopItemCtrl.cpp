#include "screens/shop/ShopItemCtrl.h"

#include "match/effects/ThingPicture.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/shop/ShopOffer.h"

namespace Offer = Shop::Offer;
using Offer::Kind;
using Skin::SkinManager;
using Weapon::WeaponManager;

namespace {

const Registered<ShopItemCtrl> registered("ShopItemCtrl");

constexpr Color soldOut{0.2470588f, 0.2470588f, 0.2470588f};

// Nobody keeps a list of the packs that were bought.
bool isOwned(const Offer::Item& item) {
    if (item.itemType == Kind::weapon) return !WeaponManager::getInstance().isLocked(item.itemId);
    return item.itemType == Kind::skin && SkinManager::getInstance().checkSkinIsUnlock(item.itemId);
}

}  // namespace

void ShopItemCtrl::describe(Fields& f) {
    f("itemNameText", itemNameText)("icon", icon)("valueText", valueText)("itemLight", itemLight);
    f("goldIcons", goldIcons)("collectionIcons", collectionIcons)("btnBuy", btnBuy)("btnBuyText", btnBuyText);
    f.operation("buy", &ShopItemCtrl::buy);
}

void ShopItemCtrl::init(const ShopConfig::ShopItem& shopItem) {
    const Kind kind = shopItem.itemType;
    const bool isThing = kind == Kind::weapon || kind == Kind::skin;
    _productName = shopItem.productId;
    valueText->set(Offer::price(shopItem));
    if (isThing || kind == Kind::bundle) itemNameText->setKey(shopItem.itemName);
    else itemNameText->set(shopItem.itemName);
    icon->picture = pictureOf(shopItem);
    itemLight->show(isThing);
    if (isOwned(shopItem)) disableBuy();
}

const Picture* ShopItemCtrl::pictureOf(const ShopConfig::ShopItem& shopItem) const {
    switch (shopItem.itemType) {
        case Kind::gold: return goldIcons.at(static_cast<size_t>(shopItem.goldIcon));
        case Kind::weapon: return WeaponManager::getInstance().getWeaponSprite(shopItem.itemId.at(0));
        case Kind::skin: return SkinManager::getInstance().getSkinIconSprite(shopItem.itemId.at(0));
        case Kind::bundle: return collectionIcons.at(0);
        default: return goldIcons.at(1);
    }
}

void ShopItemCtrl::disableBuy() {
    btnBuy->interactable = false;
    btnBuyText->color = soldOut;
}

void ShopItemCtrl::buy() {
    Offer::report("shop_click", _productName);
    Offer::buy(_productName);
}
