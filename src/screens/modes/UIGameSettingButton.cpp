#include "screens/modes/UIGameSettingButton.h"

#include "match/state/GameSettingHelper.h"
#include "platform/analytics/StatUtilEvent.h"

namespace {
const Registered<UIGameSettingButton> registered("UIGameSettingButton");
}

void UIGameSettingButton::describe(Fields& f) {
    f("_type", _type)("_objBtnOn", _objBtnOn)("_objBtnOff", _objBtnOff)("_txtFlag", _txtFlag);
    f("_imgicon", _imgicon)("_openSprite", _openSprite)("_closeSprite", _closeSprite);
    f.operation("OnClick", &UIGameSettingButton::OnClick);
}

void UIGameSettingButton::firstRun() {
    OnInit(GameSettingHelper::Instance().get<GameSetting>(_type)->IsOpen());
}

void UIGameSettingButton::OnInit(bool isOn) {
    _objBtnOn->show(!isOn);
    _objBtnOff->show(isOn);
    _imgicon->picture = isOn ? _closeSprite : _openSprite;
    _txtFlag->setKey(isOn ? "UI/OFF" : "UI/On");
}

void UIGameSettingButton::OnClick(bool isOn) {
    GameSettingHelper::Instance().get<GameSetting>(_type)->SetToggle(isOn);
    OnInit(isOn);
    StatUtilEvent::OnEventGamingSettingBuff(isOn, _type);
}
