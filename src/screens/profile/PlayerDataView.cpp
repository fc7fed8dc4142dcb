#include "screens/profile/PlayerDataView.h"

#include "engine/device/Device.h"
#include "match/effects/ThingPicture.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/RedeemManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/store/PlayerDataBase.h"
#include "profile/store/PlayerDataManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/home/HomePageCtrl.h"
#include "screens/profile/DataBase.h"
#include "screens/profile/reloadProfile.h"
#include "screens/showcase/PlayerName.h"

using UI::Common::Effect;

namespace {
const Registered<PlayerDataView> registered("PlayerDataView");
}

void PlayerDataView::describe(Fields& f) {
    using View = PlayerDataView;
    f("_inputName", _inputName)("_transNameButton", _transNameButton)("_playerIconImg", _playerIconImg);
    f("_txtUID", _txtUID)("_transCopyButton", _transCopyButton)("_closeBtn", _closeBtn)("_data", _data);
    f("_inputRedeemCode", _inputRedeemCode)("_textPlaceholderRedeem", _textPlaceholderRedeem);
    f("_transRedeemButton", _transRedeemButton)("_objRedeemButton", _objRedeemButton);
    f("_objGrayRedeemButton", _objGrayRedeemButton)("_objGoogleplayLoginPanel", _objGoogleplayLoginPanel);
    f("_objLoginButton", _objLoginButton)("_objSignOutButton", _objSignOutButton);
    f("_connectedText", _connectedText);
    f("_connectedColor", _connectedColor)("_notConnectedColor", _notConnectedColor);
    f.operation("OnInputNameValueChange", &View::OnInputNameValueChange);
    f.operation("OnInputNameValueChangeEnd", &View::OnInputNameValueChangeEnd);
    f.operation("OnNameButtonClick", &View::OnNameButtonClick);
    f.operation("OnIconChangeClick", &View::OnIconChangeClick);
    f.operation("OnCopyButtonCilck", &View::OnCopyButtonCilck);
    f.operation("OnInputRedeemCodeValueChange", &View::OnInputRedeemCodeValueChange);
    f.operation("OnRedeemButtonClick", &View::OnRedeemButtonClick);
    f.operation("OnCloseButtonClick", &View::OnCloseButtonClick);
    f.operation("OnLoginButtonClick", &View::OnLoginButtonClick);
    f.operation("OnSignOutBtnClick", &View::OnSignOutBtnClick);
    f.operation("OnSaveBtnClick", &View::OnSaveBtnClick)
        .operation("OnDeleteBtnClick", &View::OnDeleteBtnClick);
}

void PlayerDataView::firstRun() {
    OnInputRedeemCodeValueChange();
    StatUtilEvent::OnPlayerDataShowEvent("data_show");
    _objGoogleplayLoginPanel->hide();
    InitData();
}

void PlayerDataView::frame() {
    _textPlaceholderRedeem->object().show(_inputRedeemCode->text().empty() && !_inputRedeemCode->isEdited());
}

void PlayerDataView::InitData() {
    _inputName->setText(PlayerName::stored());
    _txtUID->set(PlayerDataManager::GetInstance().EncryptPlayerDataID());
    InitPlayerIcon();
    _data->Init();
}

void PlayerDataView::OnCloseButtonClick() {
    object().destroy();
    StatUtilEvent::OnPlayerDataCloseEvent("data_close", _isChangeIcon);
}

// ---- name and picture

void PlayerDataView::OnInputNameValueChange() {
    PlayerName::mask(*_inputName);
}

void PlayerDataView::OnInputNameValueChangeEnd() {
    PlayerName::store(_inputName->text());
}

void PlayerDataView::OnNameButtonClick() {
    Effect::rebound(_transNameButton, [this] { _inputName->edit(); });
}

bool PlayerDataView::InitPlayerIcon() {
    const int stored = UserDataManager::GetInstance().settingSaveData->iconid;
    const Picture* const picture = Skin::SkinManager::getInstance().getSkinIconSprite(stored);
    if (std::exchange(_playerIconImg->picture, picture) == picture) return false;
    if (_callBack) _callBack();
    return true;
}

void PlayerDataView::ChangePlayerIcon() {
    if (InitPlayerIcon()) _isChangeIcon = true;
}

void PlayerDataView::OnIconChangeClick() {
    UIHandler::ShowPlayerIconChangeView([view = Ref<PlayerDataView>(this)] {
        if (view) view->ChangePlayerIcon();
    });
    StatUtilEvent::OnProfileClickEvent("profile_click");
}

// ---- codes

void PlayerDataView::OnCopyButtonCilck() {
    Effect::rebound(_transCopyButton, [this] {
        the<Device>().copy(_txtUID->shown());
        UIHandler::ShowNotices("DATA/IDCOPIED");
        StatUtilEvent::OnRedeemEvent("id_copy");
    });
}

void PlayerDataView::OnInputRedeemCodeValueChange() {
    const bool isEmpty = _inputRedeemCode->text().empty();
    _objRedeemButton->show(!isEmpty);
    _objGrayRedeemButton->show(isEmpty);
}

void PlayerDataView::OnRedeemButtonClick() {
    Effect::rebound(_transRedeemButton, [this] {
        StatUtilEvent::OnRedeemEvent("recommend_click");
        if (!RedeemManager::GetInstance().RedeemCDK(PlayerName::trimmed(_inputRedeemCode->text())))
            return;  // he may correct it
        _inputRedeemCode->setText("");
        // A code may give a suit, even the one on offer.
        _data->Init();
        UI::MainUI::HomePageCtrl::tellViewClosed();
    });
}

// ---- the account; its answers may come when the view is gone

void PlayerDataView::OnLoginButtonClick() {
    Effect::rebound(_objLoginButton, [this] {
        if (!cloud().Authenticated()) logIn();
    });
}

void PlayerDataView::logIn() {
    const Ref<PlayerDataView> view(this);
    const auto unlock = [view] {
        if (view) view->_closeBtn->interactable = true;
    };
    const auto result = [view, unlock](bool isSuccess) {
        if (view && isSuccess) view->showSignedIn(true);
        else unlock();
    };
    const auto loaded = [view, unlock, loadCallBack = _loadCallBack] {
        unlock();
        reloadProfile();
        if (loadCallBack) loadCallBack();
        if (view) view->InitData();
    };
    cloud().SetSignOutCallBack(SignOutHandle());
    _closeBtn->interactable = false;
    cloud().Authenticate(result, loaded, unlock);
    StatUtilEvent::OnLoginClickEvent("login_click");
}

void PlayerDataView::showSignedIn(bool isSignedIn) {
    _objLoginButton->show(!isSignedIn);
    _objSignOutButton->show(isSignedIn);
    _connectedText->setKey(isSignedIn ? "DATA/Connected" : "DATA/NotConnected");
    _connectedText->color = isSignedIn ? _connectedColor : _notConnectedColor;
}

void PlayerDataView::OnSignOutBtnClick() {
    Effect::rebound(_objSignOutButton, [this] {
        if (!cloud().Authenticated()) return;
        cloud().SetSignOutCallBack(SignOutHandle());
        cloud().SignOut(false);
        StatUtilEvent::OnLogOutEvent("logout_click");
    });
}

std::function<void()> PlayerDataView::SignOutHandle() {
    return [view = Ref<PlayerDataView>(this)] {
        if (view) view->showSignedIn(false);
    };
}

void PlayerDataView::OnSaveBtnClick() {
    if (cloud().Authenticated()) PlayerDataBase::Instance().SaveToCould();
}

void PlayerDataView::OnDeleteBtnClick() {
    if (cloud().Authenticated()) cloud().DeletCould();
}
