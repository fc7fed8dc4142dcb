/*
 * Fills one prize cell with a name, a picture and, for gold and trophies, an amount. SetData does
 * all of it from a type and a number, and nameOf finds the name. The number is an id for weapons,
 * maps and skins, an amount for gold and trophies, and isn't used for the advanced pass.
 */
#include "screens/collections/LevelPassRewardItem.h"

#include "engine/base/Texts.h"
#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "match/effects/ThingPicture.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"

namespace {

const Registered<LevelPassRewardItem> registered("LevelPassRewardItem");

std::string nameOf(LevelPassType type, int index) {
    switch (type) {
        case LevelPassType::Gold: return the<Language>().text("UI/Coin");
        case LevelPassType::Weapon: return Weapon::WeaponManager::getInstance().getWeaponName(index);
        case LevelPassType::Map: return the<Language>().text("Label/NewMap");
        case LevelPassType::Skin: return Skin::SkinManager::getInstance().getSkinName(index);
        case LevelPassType::AdvancedPass: return the<Language>().text("Label/SeasonPass");
        case LevelPassType::Trophies: return the<Language>().text("Label/Trophies");
    }
    return {};
}

}  // namespace

void LevelPassRewardItem::describe(Fields& f) {
    f("_imgIcon", _imgIcon)("_count", _count)("_txtGold", _txtGold)("_txtName", _txtName);
    f("_gold", _gold)("_pass", _pass)("_cup", _cup);
}

void LevelPassRewardItem::SetData(LevelPassType type, int index) {
    // The function given to follow works out the name, perhaps after this call has ended, so type
    // and index are captured by value.
    _txtName->follow([type, index] { return nameOf(type, index); });
    const bool isCounted = type == LevelPassType::Gold || type == LevelPassType::Trophies;
    _count->show(isCounted);
    // Here the number is an amount, so 50 trophies read " 50". For other types the plate is hidden
    // and the text left alone.
    if (isCounted) _txtGold->set(formatText(" {0}", index));
    switch (type) {
        case LevelPassType::Gold: _imgIcon->picture = _gold; break;
        case LevelPassType::Weapon:
            _imgIcon->picture = Weapon::WeaponManager::getInstance().getWeaponSprite(index);
            break;
        case LevelPassType::Map:
            _imgIcon->picture = Map::MapManager::GetInstance().TryGetSprite(index);
            break;
        case LevelPassType::Skin:
            _imgIcon->picture = Skin::SkinManager::getInstance().getSkinIconSprite(index);
            break;
        case LevelPassType::AdvancedPass: _imgIcon->picture = _pass; break;
        case LevelPassType::Trophies: _imgIcon->picture = _cup; break;
    }
}
