/*
 * Fills a dialog with what was won and runs one callback when it closes. OnInit puts a lone item
 * into the large cell and several into the content list, while accept and close differ in the
 * callback they pass on.
 */
#include "screens/collections/GetItemDialogCtrl.h"

#include "engine/widgets/Text.h"
#include "profile/economy/ItemManager.h"
#include "screens/collections/Collection.h"
#include "screens/collections/ItemCtrl.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

#include <algorithm>

namespace {
const Registered<GetItemDialogCtrl> registered("GetItemDialogCtrl");
}

void GetItemDialogCtrl::describe(Fields& f) {
    f("content", content)("useBtn", useBtn)("_txtBtn", _txtBtn);
    f("_single", _single)("_objWeaponLine", _objWeaponLine);
    f.operation("accept", &GetItemDialogCtrl::accept).operation("close", &GetItemDialogCtrl::close);
}

// An empty list adds no cells, and the dialog stays open without any.
void GetItemDialogCtrl::OnInit(const std::vector<Item::ItemData*>& dataList, bool showItemName) {
    if (dataList.size() == 1) return showSingle(dataList[0], showItemName);
    for (Item::ItemData* data : dataList)
        Item::ItemManager::getInstance().OnCreateItem(content, data, showItemName);
}

void GetItemDialogCtrl::showSingle(Item::ItemData* data, bool showItemName) {
    const Pack::Collection& weapons = Pack::Collection::of(Pack::PackItemType::Weapon);
    // A weapon is known by its picture among the owned ones, so it must be granted before the
    // dialog opens. This has to come before the cell's OnInit, which gives the record back to its
    // pool; data must not be read after that.
    _objWeaponLine->show(
        std::ranges::any_of(weapons.owned(false), [&](int id) { return weapons.picture(id) == data->icon; }));
    content->hide();
    _single->object().parent()->show();
    _single->OnInit(data, showItemName);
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
