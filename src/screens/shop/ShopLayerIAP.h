#pragma once
#include "engine/widgets/Control.h"
#include "profile/config/ShopConfig.h"

#include <map>

class ShopItemCtrl;
class StoreGiftItem;

// The shop for money: the pack without adverts, and a card for each listed row of the table. It only asks the
// store and shows what that has given. No button leads here while purchases are off.
class ShopLayerIAP : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

private:
    void refresh();
    void SetNoAdsUI();
    void buyNoAds();
    void restored();
    void close();
    void processBuyProduct(const ShopConfig::ShopItem& item);

    Ref<Control> btnNoAD;
    Ref<Object> restoredOBJ, itemTf, shopItemPrefab;
    Ref<StoreGiftItem> storeGiftItem;
    std::map<int, Ref<ShopItemCtrl>> itemDic;  // by the row's id
};
