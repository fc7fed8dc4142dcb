#include "screens/shop/ShopLayerIAP.h"

#include "engine/store/Language.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/economy/ShopManager.h"
#include "profile/economy/StoreGiftManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/shop/ShopItemCtrl.h"
#include "screens/shop/ShopOffer.h"
#include "screens/shop/StoreGiftItem.h"

namespace Offer = Shop::Offer;

namespace {

const Registered<ShopLayerIAP> registered("ShopLayerIAP");

constexpr int firstListed = 3;  // of the table's `index`
constexpr const char* noAdsProduct = "Pay_NoAds";

}  // namespace

void ShopLayerIAP::describe(Fields& f) {
    f("btnNoAD", btnNoAD)("restoredOBJ", restoredOBJ);
    f("itemTf", itemTf)("shopItemPrefab", shopItemPrefab)("storeGiftItem", storeGiftItem);
    f.operation("buyNoAds", &ShopLayerIAP::buyNoAds).operation("restored", &ShopLayerIAP::restored);
    f.operation("close", &ShopLayerIAP::close);
}

void ShopLayerIAP::firstRun() {
    for (const Offer::Item& item : ConfigsManager::getInstance().GetShopConfig().shopItems) {
        if (item.index < firstListed) continue;
        itemDic[item.id] = instantiate(shopItemPrefab, itemTf)->get<ShopItemCtrl>();
        itemDic[item.id]->init(item);
    }
    refresh();
    SetNoAdsUI();
    Shop::ShopManager::getInstance().onItemBuy.add(this, &ShopLayerIAP::processBuyProduct);
}

void ShopLayerIAP::refresh() {
    Text& label = *btnNoAD->object().getBelow<Text>();
    if (UserDataManager::GetInstance().banAds) {
        btnNoAD->interactable = false;
        label.follow([] { return "<color=#6b6b6b>" + the<Language>().text("Shop/NoAD") + "</color>"; });
        restoredOBJ->hide();
    } else if (const Offer::Item* item = Offer::withId(StoreGiftManager::NOADS_SHOP_ID)) {
        label.set(Offer::price(*item));
    }
}

void ShopLayerIAP::SetNoAdsUI() {
    if (const Offer::Item* item = Offer::withId(StoreGiftManager::NOADS_SHOP_ID)) storeGiftItem->show(*item);
}

void ShopLayerIAP::buyNoAds() {
    Offer::report("shop_click", noAdsProduct);
    Offer::buy(noAdsProduct);
}

void ShopLayerIAP::restored() {
    Shop::ShopManager::getInstance().restored();
}

void ShopLayerIAP::close() {
    Offer::report("shop_close");
    object().destroy();
}

void ShopLayerIAP::processBuyProduct(const ShopConfig::ShopItem& item) {
    using enum Offer::Kind;
    const Offer::Kind kind = item.itemType;
    const bool isThing = kind == weapon || kind == skin;
    if ((isThing || kind == bundle) && itemDic.contains(item.id)) itemDic[item.id]->disableBuy();
    if (isThing) Offer::showThing(item);
    else if (kind == noAds || kind == bundle) Offer::ShowReward(item);
    else Item::ItemManager::getInstance().OnShowWithGold(item.itemCount);
    if (kind == noAds) refresh();
}
