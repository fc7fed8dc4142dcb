#include "screens/recommendation/WeaponRecommendItem.h"

#include "match/effects/ThingPicture.h"
#include "screens/collections/Collection.h"

namespace {
const Registered<WeaponRecommendItem> registered("WeaponRecommendItem");
}

void WeaponRecommendItem::describe(Fields& f) {
    f("_imgBG", _imgBG)("_imgIcon", _imgIcon)("_txtName", _txtName)("_txtGold", _txtGold)("goldBtn", goldBtn);
    f.operation("OnItemClick", &WeaponRecommendItem::OnItemClick);
}

void WeaponRecommendItem::SetData(int id) {
    const Pack::Collection& weapons = Pack::Collection::of(Pack::PackItemType::Weapon);
    _id = id;
    _imgBG->color = weapons.color(id);
    _imgIcon->picture = weapons.picture(id);
    _txtName->follow([&weapons, id] { return weapons.name(id); });
    _txtGold->set(fmt::format(" {}", weapons.price(id)));
}
