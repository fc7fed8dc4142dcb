#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "profile/config/ShopConfig.h"
#include "profile/economy/StoreGiftManager.h"

class StoreGiftTimer;

// Offers one of the two packs for money: the one without adverts, or the one for new players, with the time
// that is left for it.
class StoreGiftDialog : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void OnShow(int shopID);
    void OnShow(StoreGiftType storeGiftType);

private:
    void showTime(bool isNewUser);
    void OnBuyButtonClick();
    void OnCloseButtonClick() { object().destroy(); }
    void processBuyProduct(const ShopConfig::ShopItem& item);

    Ref<Image> _imgIcon;
    const Picture *_noAdsPicture = nullptr, *_newUserPicture = nullptr;
    Ref<Text> _txtDes, _txtOff, _txtNowMoney, _txtOldMoney;
    Ref<Object> _contents, _objTime, _transBuyButton;
    Ref<StoreGiftTimer> _storeGiftTimer;
    std::string _productName;
};
