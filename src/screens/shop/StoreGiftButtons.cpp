#include "screens/shop/StoreGiftButtons.h"

#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/ShopManager.h"
#include "screens/shop/ShopOffer.h"
#include "screens/shop/StoreGiftButton.h"

namespace {
const Registered<StoreGiftButtons> registered("StoreGiftButtons");
}

void StoreGiftButtons::describe(Fields& f) {
    f("_storeGiftButtons", _storeGiftButtons);
}

void StoreGiftButtons::firstRun() {
    ShowGiftButton();
    Shop::ShopManager::getInstance().onItemBuy.add(this, &StoreGiftButtons::processBuyProduct);
}

void StoreGiftButtons::ShowGiftButton() {
    bool isAnyShown = false;
    for (const Ref<StoreGiftButton>& button : _storeGiftButtons) {
        const bool isOffered = StoreGiftManager::GetInstance().IsStoreGiftShow(button->giftType);
        button->object().show(isOffered);
        if (isOffered) button->OnShow();
        isAnyShown |= isOffered;
    }
    if (isAnyShown) StatUtilEvent::OnEventStoreGiftShow("shop_recommendshow", 0);
}

void StoreGiftButtons::processBuyProduct(const ShopConfig::ShopItem& item) {
    Shop::Offer::ShowReward(item);
    ShowGiftButton();
}
