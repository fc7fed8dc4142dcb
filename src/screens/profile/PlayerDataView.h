#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "engine/widgets/TextField.h"

#include <functional>

class DataBase;
class ThingPicture;

// The player's profile: his name, picture and code, a field for codes that give something, and how far he has
// come. Everything about an account lies in a panel that stays hidden: a login locks the view until the
// service answers, and there is no service yet.
class PlayerDataView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void frame() override;

    std::function<void()> _callBack;      // another picture is shown
    std::function<void()> _loadCallBack;  // the profile of another device was taken over

private:
    void InitData();
    bool InitPlayerIcon();  // whether it is another one
    void ChangePlayerIcon();

    void OnInputNameValueChange();
    void OnInputNameValueChangeEnd();
    void OnNameButtonClick();
    void OnIconChangeClick();
    void OnCopyButtonCilck();
    void OnInputRedeemCodeValueChange();
    void OnRedeemButtonClick();
    void OnCloseButtonClick();

    void OnLoginButtonClick();
    void logIn();
    void showSignedIn(bool isSignedIn);
    void OnSignOutBtnClick();
    std::function<void()> SignOutHandle();
    void OnSaveBtnClick();
    void OnDeleteBtnClick();

    Ref<TextField> _inputName, _inputRedeemCode;
    Ref<Text> _txtUID, _textPlaceholderRedeem, _connectedText;
    Ref<Object> _transNameButton, _transCopyButton, _transRedeemButton, _objRedeemButton,
        _objGrayRedeemButton;
    Ref<Object> _objGoogleplayLoginPanel, _objLoginButton, _objSignOutButton;
    Color _connectedColor, _notConnectedColor;
    Ref<ThingPicture> _playerIconImg;
    Ref<Control> _closeBtn;
    Ref<DataBase> _data;
    bool _isChangeIcon = false;
};
