#include "screens/wheel/TurnTableItem.h"

#include "profile/config/LevelPassType.h"
#include "screens/collections/Collection.h"
#include "screens/collections/LevelPassRewardItem.h"

#include <algorithm>

using Pack::Collection;
using Pack::PackItemType;

namespace {

const Registered<TurnTableItem> registered("TurnTableItem");

// 0 for what no wheel gives.
int qualityOf(LevelPassType type, int id) {
    switch (type) {
        case LevelPassType::Gold: return 1;
        case LevelPassType::Weapon: return std::max(Collection::of(PackItemType::Weapon).quality(id), 1);
        case LevelPassType::Skin: return std::max(Collection::of(PackItemType::Skin).quality(id), 1);
        default: return 0;
    }
}

}  // namespace

void TurnTableItem::describe(Fields& f) {
    f("_prize", _prize)("imgBG", imgBG)("txtCount", txtCount)("_colorList", _colorList);
}

void TurnTableItem::SetUIData(LevelPassType type, int id) {
    const auto quality = static_cast<size_t>(qualityOf(type, id));
    if (quality == 0) return;
    _prize->SetData(type, id);
    imgBG->color = _colorList[std::min(quality, _colorList.size()) - 1];
    txtCount->set(type == LevelPassType::Gold ? fmt::format("X{}", id) : "");
}
