#pragma once
#include "engine/widgets/Text.h"
#include "profile/config/ShopConfig.h"

class ThingPicture;

// What is in a pack: its gold, and as many of its weapons as the template has room for.
class StoreGiftItem : public Component {
public:
    void describe(Fields& f) override;
    void show(const ShopConfig::ShopItem& item);

private:
    Ref<Text> txtGold;
    std::vector<Ref<ThingPicture>> imgIcons;
    std::vector<Ref<Text>> txtNames;  // there may be fewer
};
