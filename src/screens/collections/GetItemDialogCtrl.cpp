#include "screens/collections/GetItemDialogCtrl.h"

#include "engine/widgets/Text.h"
#include "profile/economy/ItemManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<GetItemDialogCtrl> registered("GetItemDialogCtrl");
}

void GetItemDialogCtrl::describe(Fields& f) {
    f("content", content)("useBtn", useBtn)("_txtBtn", _txtBtn);
    f.operation("accept", &GetItemDialogCtrl::accept).operation("close", &GetItemDialogCtrl::close);
}

void GetItemDialogCtrl::OnInit(const std::vector<Item::ItemData*>& dataList, bool showItemName) {
    for (Item::ItemData* data : dataList)
        Item::ItemManager::getInstance().OnCreateItem(content, data, showItemName);
}

void GetItemDialogCtrl::setAcceptButtonName(const std::string& name) {
    _txtBtn->set(name);
}

void GetItemDialogCtrl::accept() {
    UI::Common::Effect::rebound(useBtn, [this] { UIHandler::close(object(), onAccept); });
}

void GetItemDialogCtrl::close() {
    UIHandler::close(object(), onClosed);
}
