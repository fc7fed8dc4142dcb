#include "screens/shop/StoreGiftButton.h"

#include "screens/framework/Effect.h"
#include "screens/shop/ShopOffer.h"

namespace Offer = Shop::Offer;

namespace {
const Registered<StoreGiftButton> registered("StoreGiftButton");
}

void StoreGiftButton::describe(Fields& f) {
    StoreGiftItem::describe(f);
    f("giftType", giftType)("txtOff", txtOff)("txtNowMoney", txtNowMoney)("txtOldMoney", txtOldMoney);
    f.operation("OnShow", &StoreGiftButton::OnShow)
        .operation("OnBuyButtonClick", &StoreGiftButton::OnBuyButtonClick);
}

void StoreGiftButton::OnShow() {
    const bool isNewUser = giftType == StoreGiftType::NewUser;
    const Offer::Item* item =
        Offer::withId(isNewUser ? StoreGiftManager::NEWUSER_SHOP_ID : StoreGiftManager::NOADS_SHOP_ID);
    if (!item) return;
    show(*item);
    _productName = item->productId;
    txtNowMoney->set(Offer::price(*item));
    txtOldMoney->set(Offer::oldPrice(*item));
    txtOff->set(Offer::discount(*item));
}

void StoreGiftButton::OnBuyButtonClick() {
    UI::Common::Effect::rebound(&object(), [this] { Offer::buy(_productName); });
}
