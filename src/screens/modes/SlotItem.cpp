#include "screens/modes/SlotItem.h"

#include "screens/collections/Collection.h"

namespace {
const Registered<SlotItem> registered("SlotItem");
}

void SlotItem::OnInit(int weaponID) {
    const Pack::Collection& weapons = Pack::Collection::of(Pack::PackItemType::Weapon);
    icon->picture = weapons.picture(weaponID);
    qualitie->color = weapons.color(weaponID);
}
