#pragma once
#include "profile/config/ShopConfig.h"

class StoreGiftButton;

// The packs that are on offer, as a row of buttons below the weapons that are recommended. While purchases
// are off there is none.
class StoreGiftButtons : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

private:
    void ShowGiftButton();
    void processBuyProduct(const ShopConfig::ShopItem& item);

    std::vector<Ref<StoreGiftButton>> _storeGiftButtons;
};
