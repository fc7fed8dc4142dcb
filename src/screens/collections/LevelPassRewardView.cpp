/*
 * Makes one cell for each won prize and closes the view when its button is pressed. OnShow keeps
 * the callback, picks a template for each type through cellFor and lets the new
 * LevelPassRewardItem fill itself. OnCloseButonClick later hands that callback to
 * UIHandler::close.
 */
#include "screens/collections/LevelPassRewardView.h"

#include "engine/widgets/Text.h"
#include "profile/config/LevelPassType.h"
#include "screens/collections/LevelPassRewardItem.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<LevelPassRewardView> registered("LevelPassRewardView");
}

void LevelPassRewardView::describe(Fields& f) {
    f("_itemParent", _itemParent)("_closeButton", _closeButton)("_textTitle", _textTitle);
    f("_weaponItem", _weaponItem)("_advancedItem", _advancedItem)("_normalItem", _normalItem);
    f.operation("OnCloseButonClick", &LevelPassRewardView::OnCloseButonClick);
}

// Weapons have their own template whether or not the prizes are advanced; isAdvanced only decides
// for the rest.
const Object* LevelPassRewardView::cellFor(LevelPassType type, bool isAdvanced) const {
    if (type == LevelPassType::Weapon) return _weaponItem;
    return isAdvanced ? _advancedItem : _normalItem;
}

void LevelPassRewardView::OnShow(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                 bool isAdvanced, std::function<void()> closeCallback,
                                 const std::string& title) {
    _closeCallback = std::move(closeCallback);
    // Types and ids belong together by position, and the shorter list sets the end: 3 types with 2
    // ids make 2 cells.
    for (size_t i = 0; i < std::min(types.size(), ids.size()); ++i)
        instantiate(cellFor(types[i], isAdvanced), _itemParent)
            ->get<LevelPassRewardItem>()
            ->SetData(types[i], ids[i]);
    if (!title.empty()) _textTitle->set(title);
}

void LevelPassRewardView::OnCloseButonClick() {
    UI::Common::Effect::rebound(_closeButton, [this] { UIHandler::close(object(), _closeCallback); });
}
