#pragma once
#include "engine/prelude.h"

#include "profile/economy/ItemData.h"

#include <functional>
#include <vector>

namespace engine {
class Text;
}
class ItemCtrl;

// Shows what a player just got: items, weapons, suits, trophies. Whoever opens it has granted them, and goes
// on when it closes.
class GetItemDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(const std::vector<Item::ItemData*>& dataList, bool showItemName);
    void setAcceptButtonName(const std::string& name);
    void accept();
    void close();

    std::function<void()> onAccept, onClosed;  // one of them runs, once

private:
    void showSingle(Item::ItemData* data, bool showItemName);

    Ref<Object> content, useBtn;
    Ref<Text> _txtBtn;
    Ref<ItemCtrl> _single;       // the large cell, in a place of its own
    Ref<Object> _objWeaponLine;  // what there is to say to a new weapon
};
