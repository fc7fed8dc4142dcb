#pragma once
#include "profile/economy/StoreGiftManager.h"
#include "screens/shop/StoreGiftItem.h"

// A pack as one button, with what is in it and what it costs. It stands beside the weapons that are
// recommended after a round.
class StoreGiftButton : public StoreGiftItem {
public:
    void describe(Fields& f) override;
    void OnShow();
    void OnBuyButtonClick();

    StoreGiftType giftType = StoreGiftType::NoAds;

private:
    Ref<Text> txtOff, txtNowMoney, txtOldMoney;
    std::string _productName;
};

template <> struct engine::EnumNames<StoreGiftType> {
    static constexpr std::pair<const char*, StoreGiftType> all[] = {{"noAds", StoreGiftType::NoAds},
                                                                    {"newUser", StoreGiftType::NewUser}};
};
