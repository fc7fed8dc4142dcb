#include "profile/economy/ItemManager.h"

#include "engine/draw/Picture.h"
#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/ItemConfig.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"

namespace Item {

namespace {

const Picture* pictureOf(int id) {
    return resources().get<Picture>("Item/item_" + std::to_string(id));
}

ItemData item(int id, int count) {
    const ItemData* const row = ConfigsManager::getInstance().GetItemConfig().getItem(id);
    if (!row) return {};
    const Language& language = the<Language>();
    return {id,
            pictureOf(id),
            language.text(row->name),
            row->quality,
            count != 0 ? count : row->saleGold,
            language.text(row->desc)};
}

ItemData weapon(int id, int count) {
    const Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    return {0,     weapons.getWeaponSprite(id), weapons.getWeaponName(id), weapons.getWeaponQuality(id),
            count, weapons.getWeaponDesc(id)};
}

ItemData skin(int id, int count) {
    const Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    return {0,     skins.getSkinIconSprite(id), skins.getSkinName(id), skins.getSkinQuality(id),
            count, skins.getSkinDesc(id)};
}

ItemData dataOf(ItemManager::Type type, int id, int count) {
    switch (type) {
        case ItemManager::Type::Item: return item(id, count);
        case ItemManager::Type::Weapon: return weapon(id, count);
        case ItemManager::Type::Skin: return skin(id, count);
        case ItemManager::Type::Cup: break;
    }
    ItemData cups;
    cups.icon = pictureOf(id);
    cups.saleGold = count;
    return cups;
}

}  // namespace

ItemData* ItemManager::GetItemData(Type type, int id, int count) {
    ItemData* const data = ItemDataPool::Get();
    *data = dataOf(type, id, count);
    return data;
}

ItemManager::List& ItemManager::GetItemDatas(Type type, int id, int count) {
    _cacheList.push_back(GetItemData(type, id, count));
    return _cacheList;
}

void ItemManager::OnCreateItem(Object* parent, ItemData* data, bool displayItemName) {
    OnCreateItem(parent, resources().prefab("Prefabs/UI/Item"), data, displayItemName);
}

void ItemManager::OnCreateItem(Object* parent, const Object* itemTemplate, ItemData* data,
                               bool displayItemName) {
    screens().ShowItem(parent, itemTemplate, data, displayItemName);
}

void ItemManager::OnShowGetItemDialog(Object* parent, const List& dataList, bool showItemName,
                                      const std::string& acceptButtonName, Done onAccepted, Done onClose) {
    const List shown = dataList;  // mostly the gathered ones, which the next dialog must not show again
    _cacheList.clear();
    screens().ShowGetItemDialog(shown, showItemName, acceptButtonName, std::move(onAccepted),
                                std::move(onClose), parent);
}

void ItemManager::OnShowWithGold(int gold, Done onClosed, const std::string& title) {
    screens().OpenLevelPassRewardView({LevelPassType::Gold}, {gold}, true, std::move(onClosed), title);
}

void ItemManager::OnShowWithFreeGold() {
    screens().ShowGoldVideoView();
}

}  // namespace Item
