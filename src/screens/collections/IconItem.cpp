/*
 * Shows one face and reports when it is chosen. created ties the toggle to OnToggleSelect, and
 * Init fills the cell and sets the callback that OnToggleSelect calls.
 */
#include "screens/collections/IconItem.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Toggle.h"
#include "match/effects/ThingPicture.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<IconItem> registered("IconItem");
}

void IconItem::describe(Fields& f) {
    f("_toggle", _toggle)("_iconImg", _iconImg)("_board", _board)("_lockImg", _lockImg);
    f("_lockedColor", _lockedColor);
    f.operation("OnLockClick", &IconItem::OnLockClick);
}

void IconItem::created() {
    _toggle->changed.add(this, &IconItem::OnToggleSelect);
}

void IconItem::Init(const Picture* picture, int index, bool unlock, std::function<void(int)> selected) {
    // Cleared until the toggle is set below; otherwise marking the face from the settings could be
    // reported as a player's choice. It also drops the callback of an earlier Init.
    _selected = nullptr;
    _index = index;
    _iconImg->picture = picture;
    _iconImg->color = unlock ? Color() : _lockedColor;
    _lockImg->show(!unlock);
    _toggle->setOn(index == UserDataManager::GetInstance().settingSaveData->iconid);
    _selected = std::move(selected);
    object().show(picture);
}

void IconItem::ChangeBoardColor(Color color) {
    _board->color = color;
}

void IconItem::OnToggleSelect(bool on) {
    // Switching off isn't reported, so a change from one face to another gives one call, with the
    // new number.
    if (on && _selected) _selected(_index);
}

void IconItem::OnLockClick() {
    UIHandler::ShowNotices("DATA/PROFILEPICTURE/TIP");
}
