#pragma once
#include "engine/prelude.h"
#include "profile/economy/ItemData.h"

// The things besides weapons and skins that players own: 1 gold, 2 silver cards, 3 trophies.
struct ItemConfig {
    std::vector<Item::ItemData> itemList;  // `name` and `desc` are keys of texts here

    const Item::ItemData* getItem(int id) const;  // nothing when no row has it
};
