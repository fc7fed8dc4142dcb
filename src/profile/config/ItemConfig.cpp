#include "profile/config/ItemConfig.h"

#include "profile/config/Rows.h"

const Item::ItemData* ItemConfig::getItem(int id) const {
    return rowWith(itemList, &Item::ItemData::id, id);
}
