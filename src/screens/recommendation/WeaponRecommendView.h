#pragma once
#include "engine/prelude.h"

#include "profile/config/ShopConfig.h"

#include <functional>
#include <vector>

class StoreGiftButton;

// Between two rounds: the weapons that the player has enough gold for. He buys one, which he may take into the next round, or none. The match
// waits meanwhile, and is told once when the view has gone.
class WeaponRecommendView : public Component {
public:
    void describe(Fields& f) override;
    void destroyed() override;
    void OnShow(const std::vector<int>& lockWeaponList, std::function<void()> callback);
    void OnCloseButtonClick();

private:
    void showFirst(int count);
    void ShowGiftButton();
    void processBuyProduct(const ShopConfig::ShopItem& item);
    void press(int id, const Ref<Object>& button);
    void buy(int id);
    void OnItemClick(int id, bool isUse);  // the dialog of the bought weapon has closed
    void close(int bought);

    Ref<Object> _itemParent, _itemPrefab;
    std::vector<Ref<StoreGiftButton>> _storeGiftButtons;  // while things are sold for money
    std::function<void()> closeCallback;
    bool isBuyClick = false;  // a buy is under way
};
