#include "screens/collections/LevelPassRewardItem.h"

#include "engine/base/Texts.h"
#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "screens/collections/ThingPicture.h"

namespace {

const Registered<LevelPassRewardItem> registered("LevelPassRewardItem");

enum Prize { gold = 1, weapon, map, skin, pass, cups };

std::string nameOf(int type, int index) {
    switch (type) {
        case gold: return the<Language>().text("UI/Coin");
        case weapon: return Weapon::WeaponManager::getInstance().getWeaponName(index);
        case map: return the<Language>().text("Label/NewMap");
        case skin: return Skin::SkinManager::getInstance().getSkinName(index);
        case pass: return the<Language>().text("Label/SeasonPass");
        case cups: return the<Language>().text("Label/Trophies");
        default: return {};
    }
}

}  // namespace

void LevelPassRewardItem::describe(Fields& f) {
    f("_imgIcon", _imgIcon)("_count", _count)("_txtGold", _txtGold)("_txtName", _txtName);
    f("_gold", _gold)("_pass", _pass)("_cup", _cup);
}

void LevelPassRewardItem::SetData(int type, int index) {
    _txtName->follow([type, index] { return nameOf(type, index); });
    const bool isCounted = type == gold || type == cups;
    _count->show(isCounted);
    if (isCounted) _txtGold->set(formatText(" {0}", index));
    switch (type) {
        case gold: _imgIcon->picture = _gold; break;
        case weapon: _imgIcon->picture = Weapon::WeaponManager::getInstance().getWeaponSprite(index); break;
        case map: _imgIcon->picture = Map::MapManager::GetInstance().TryGetSprite(index); break;
        case skin: _imgIcon->picture = Skin::SkinManager::getInstance().getSkinIconSprite(index); break;
        case pass: _imgIcon->picture = _pass; break;
        case cups: _imgIcon->picture = _cup; break;
        default: break;
    }
}
