#pragma once
#include "engine/widgets/Control.h"
#include "engine/widgets/Text.h"
#include "profile/config/ShopConfig.h"

class ThingPicture;

// A card of the shop: what it gives, and a button with its price. What the player has can't be bought.
class ShopItemCtrl : public Component {
public:
    void describe(Fields& f) override;
    void init(const ShopConfig::ShopItem& shopItem);
    void disableBuy();
    void buy();

private:
    const Picture* pictureOf(const ShopConfig::ShopItem& shopItem) const;

    Ref<Text> itemNameText, valueText, btnBuyText;
    Ref<ThingPicture> icon;
    std::vector<const Picture*> goldIcons, collectionIcons;
    Ref<Object> itemLight;
    Ref<Control> btnBuy;
    std::string _productName;
};
