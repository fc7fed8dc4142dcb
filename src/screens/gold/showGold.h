#pragma once
#include "profile/economy/ItemManager.h"

// Puts a cell with so much gold into a dialog.
inline void showGold(int amount, Object& place) {
    constexpr int gold = 1;  // in the table of items
    Item::ItemManager& items = Item::ItemManager::getInstance();
    items.OnCreateItem(&place, items.GetItemData(Item::ItemManager::Type::Item, gold, amount), false);
}
