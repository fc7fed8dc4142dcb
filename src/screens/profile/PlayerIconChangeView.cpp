#include "screens/profile/PlayerIconChangeView.h"

#include "engine/widgets/Toggle.h"
#include "match/effects/ThingPicture.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/Collection.h"
#include "screens/collections/IconItem.h"
#include "screens/showcase/PlayerName.h"

namespace {

const Registered<PlayerIconChangeView> registered("PlayerIconChangeView");

const Pack::Collection& suits() {
    return Pack::Collection::of(Pack::PackItemType::Skin);
}

int& storedIcon() {
    return UserDataManager::GetInstance().settingSaveData->iconid;
}

}  // namespace

void PlayerIconChangeView::describe(Fields& f) {
    f("_content", _content)("_iconItemPre", _iconItemPre)("_lockedBoard", _lockedBoard);
    f("_playerNameText", _playerNameText)("_playerIcon", _playerIcon);
    f.operation("Init", &PlayerIconChangeView::initAlone);
    f.operation("OnSaveBtnClick", &PlayerIconChangeView::OnSaveBtnClick);
    f.operation("OnCloseButtonClick", &PlayerIconChangeView::OnCloseButtonClick);
}

void PlayerIconChangeView::Init(std::function<void()> handle) {
    _changeIconHnadle = std::move(handle);
    _playerNameText->set(PlayerName::stored());
    _playerIcon->picture = suits().picture(storedIcon());
    CreateIcons();
}

void PlayerIconChangeView::CreateIcons() {
    for (const int id : suits().owned(false)) createIconItem(id);
    for (const int id : suits().locked(false)) createIconItem(id);
}

void PlayerIconChangeView::createIconItem(int index) {
    IconItem& icon = *instantiate(_iconItemPre, _content)->get<IconItem>();
    icon.toggle().setGroup(_content->get<ToggleGroup>());
    icon.Init(suits().picture(index), index, suits().isOwned(index),
              [this](int chosen) { Selected(chosen); });
    icon.ChangeBoardColor(suits().isOwned(index) ? suits().color(index) : _lockedBoard);
}

void PlayerIconChangeView::Selected(int index) {
    _playerIcon->picture = suits().picture(index);
    _curSelectIndex = index;
}

void PlayerIconChangeView::OnSaveBtnClick() {
    if (_curSelectIndex && *_curSelectIndex != storedIcon()) {
        storedIcon() = *_curSelectIndex;
        UserDataManager::GetInstance().SaveSettingSaveData();
        if (_changeIconHnadle) _changeIconHnadle();
        _isChangeIcon = true;
    }
    CloseView();
}

void PlayerIconChangeView::CloseView() {
    object().destroy();
    StatUtilEvent::OnProfileCloseEvent("profile_close", _isChangeIcon ? "1" : "0", storedIcon());
}
