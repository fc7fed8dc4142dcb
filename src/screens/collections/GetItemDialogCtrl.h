#pragma once
#include "engine/prelude.h"

#include "profile/economy/ItemData.h"

#include <functional>
#include <vector>

namespace engine {
class Text;
}

// Shows what a player just got: items, weapons, suits, trophies. Whoever opens it has granted them, and goes on when it closes.
class GetItemDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(const std::vector<Item::ItemData*>& dataList, bool showItemName);
    void setAcceptButtonName(const std::string& name);
    void accept();
    void close();

    std::function<void()> onAccept, onClosed;  // one of them runs, once

private:
    Ref<Object> content, useBtn;
    Ref<Text> _txtBtn;
};
