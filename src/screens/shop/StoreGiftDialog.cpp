#include "screens/shop/StoreGiftDialog.h"

#include "engine/time/WallClock.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/ShopManager.h"
#include "profile/economy/StoreGiftTimer.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/shop/ShopOffer.h"
#include "screens/shop/StoreGiftItem.h"

namespace Offer = Shop::Offer;

namespace {

const Registered<StoreGiftDialog> registered("StoreGiftDialog");

struct Gift {
    int shopID;
    const char *description, *contents;
};
constexpr Gift noAds{StoreGiftManager::NOADS_SHOP_ID, "Shop/NoADBundle",
                     "Prefabs/UI/StoreGift/StoreGiftNoAdsGiftItem"};
constexpr Gift newUser{StoreGiftManager::NEWUSER_SHOP_ID, "Shop/BeginnerBundle",
                       "Prefabs/UI/StoreGift/StoreGiftNewUserItem"};

}  // namespace

void StoreGiftDialog::describe(Fields& f) {
    f("_imgIcon", _imgIcon)("_noAdsPicture", _noAdsPicture)("_newUserPicture", _newUserPicture);
    f("_txtDes", _txtDes)("_txtOff", _txtOff)("_txtNowMoney", _txtNowMoney)("_txtOldMoney", _txtOldMoney);
    f("_contents", _contents)("_objTime", _objTime)("_storeGiftTimer", _storeGiftTimer);
    f("_transBuyButton", _transBuyButton);
    f.operation("OnShow", static_cast<void (StoreGiftDialog::*)(int)>(&StoreGiftDialog::OnShow));
    f.operation("OnBuyButtonClick", &StoreGiftDialog::OnBuyButtonClick);
    f.operation("OnCloseButtonClick", &StoreGiftDialog::OnCloseButtonClick);
}

void StoreGiftDialog::firstRun() {
    Shop::ShopManager::getInstance().onItemBuy.add(this, &StoreGiftDialog::processBuyProduct);
}

void StoreGiftDialog::OnShow(int shopID) {
    if (shopID == noAds.shopID) StatUtilEvent::OnEventStoreGiftShow("shop_noadshow", 0);
    if (shopID == newUser.shopID) StatUtilEvent::OnEventStoreGiftShow("shop_beginnergiftshow", 0);
    OnShow(shopID == newUser.shopID ? StoreGiftType::NewUser : StoreGiftType::NoAds);
}

void StoreGiftDialog::OnShow(StoreGiftType storeGiftType) {
    const bool isNewUser = storeGiftType == StoreGiftType::NewUser;
    const Gift& gift = isNewUser ? newUser : noAds;
    _imgIcon->picture = isNewUser ? _newUserPicture : _noAdsPicture;
    _txtDes->setKey(gift.description);
    auto* contents = UIHandler::open<StoreGiftItem>(gift.contents, _contents);
    showTime(isNewUser);
    const Offer::Item* item = Offer::withId(gift.shopID);
    if (!item) return;
    contents->show(*item);
    _productName = item->productId;
    _txtNowMoney->set(Offer::price(*item));
    _txtOldMoney->set(Offer::oldPrice(*item));
    _txtOff->set(Offer::discount(*item));
}

void StoreGiftDialog::showTime(bool isNewUser) {
    const int64_t end = StoreGiftManager::GetInstance().newUserEndTime,
                  left = end - the<WallClock>().local().ticks();
    _objTime->show(isNewUser && left > 0);
    _storeGiftTimer->SetEndTime(end);
    // For the timer's first second.
    _objTime->getBelow<Text>(Hidden::include)->set(StoreGiftTimer::GetTimeString(left));
}

void StoreGiftDialog::OnBuyButtonClick() {
    UI::Common::Effect::rebound(_transBuyButton, [this] { Offer::buy(_productName); });
}

void StoreGiftDialog::processBuyProduct(const ShopConfig::ShopItem& item) {
    Offer::ShowReward(item);
    object().destroy();
}
