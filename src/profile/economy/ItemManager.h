#pragma once
#include "engine/prelude.h"
#include "profile/common/ObjectPool.h"
#include "profile/economy/ItemData.h"

namespace Item {

// The records that dialogs show items with. The widget that has shown one gives it back.
class ItemDataPool {
public:
    static ItemData* Get() { return the<ItemDataPool>()._pool.Get(); }
    static void Release(ItemData* itemData) { the<ItemDataPool>()._pool.Release(itemData); }

private:
    static void Clear(ItemData& itemData) { itemData.saleGold = 0, itemData.icon = nullptr; }
    Common::ObjectPool<ItemData> _pool{{}, &Clear};
};

// Shows players what they got: gathers records of things, and opens the dialog for them. It shows only;
// whoever calls has given the things to the player.
class ItemManager {
public:
    enum class Type { Item, Weapon, Skin, Cup };
    using Done = std::function<void()>;
    using List = std::vector<ItemData*>;
    static ItemManager& getInstance() { return the<ItemManager>(); }

    // With its texts in the player's language. A `count` of 0 isn't shown, or is the item table's own.
    ItemData* GetItemData(Type type, int id, int count);
    List& GetItemDatas(Type type, int id, int count);  // adds it to those that the next dialog shows

    // A widget for it, from the usual template or another one.
    void OnCreateItem(Object* parent, ItemData* data, bool displayItemName);
    void OnCreateItem(Object* parent, const Object* itemTemplate, ItemData* data, bool displayItemName);

    // Without a parent it stands above the page. An empty name leaves the button's own.
    void OnShowGetItemDialog(Object* parent, const List& dataList, bool showItemName,
                             const std::string& acceptButtonName, Done onAccepted, Done onClose);
    void OnShowGetItemDialog(const List& dataList, bool showItemName, const std::string& acceptButtonName,
                             Done onAccepted, Done onClose) {
        OnShowGetItemDialog(nullptr, dataList, showItemName, acceptButtonName, std::move(onAccepted),
                            std::move(onClose));
    }
    void OnShowWithGold(int gold, Done onClosed = {}, const std::string& title = {});
    void OnShowWithFreeGold();  // offers a video for gold

private:
    List _cacheList;
};

}  // namespace Item
