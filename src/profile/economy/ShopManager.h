#pragma once
#include "engine/prelude.h"
#include "profile/config/ShopConfig.h"

namespace Shop {

// Nothing is sold for money, so nothing can be bought or restored. Pages ask it where a purchase would stand.
class ShopManager {
public:
    static ShopManager& getInstance() { return the<ShopManager>(); }

    void buyItem(const std::string& /*productId*/) {}
    void restored() {}
    Event<const ShopConfig::ShopItem&> onItemBuy;
};

}  // namespace Shop
