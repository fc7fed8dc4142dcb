/*
 * Copies one item record into the widgets of a cell and then releases the record. A caller must
 * hand over a record it no longer needs.
 */
#include "screens/collections/ItemCtrl.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/effects/ThingPicture.h"
#include "match/state/paint.h"
#include "profile/config/Global.h"
#include "profile/economy/ItemManager.h"

namespace {
const Registered<ItemCtrl> registered("ItemCtrl");
constexpr int rare = 3;
}  // namespace

void ItemCtrl::describe(Fields& f) {
    f("icon", icon)("countText", countText)("itemName", itemName)("imgBg", imgBg);
    f("_objLight", _objLight)("imgBoard", imgBoard);
}

void ItemCtrl::OnInit(Item::ItemData* data, bool displayItemName) {
    icon->picture = data->icon;
    itemName->set(data->name);
    itemName->object().show(displayItemName);
    // The number shown is saleGold. At 0 the plate is hidden, though the text is still set.
    countText->set(std::to_string(data->saleGold));
    imgBoard->show(data->saleGold != 0);
    // Quality 3 and above gets the rays.
    _objLight->show(data->quality >= rare);
    imgBg->color = paintOf(colorOf(Global::ColorConfig::qualityColors, data->quality));
    // Comes last, because a released record may be reused and the lines above still read it.
    Item::ItemDataPool::Release(data);
}
