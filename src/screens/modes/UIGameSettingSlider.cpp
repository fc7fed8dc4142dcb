#include "screens/modes/UIGameSettingSlider.h"

#include "match/state/GameSettingHelper.h"

#include <cmath>

namespace {
const Registered<UIGameSettingSlider> registered("UIGameSettingSlider");
}

void UIGameSettingSlider::describe(Fields& f) {
    f("_type", _type)("_damageSlider", _damageSlider)("_damageText", _damageText);
    f("_imgicon", _imgicon)("_openSprite", _openSprite)("_closeSprite", _closeSprite);
}

void UIGameSettingSlider::firstRun() {
    _damageSlider->changed.add(this, &UIGameSettingSlider::OnSliderValueChange);
    OnInit(GameSettingHelper::Instance().get<GameSetting>(_type)->slidervalue());
}

void UIGameSettingSlider::OnInit(float sliderValue) {
    _damageSlider->setValue(sliderValue);
    show(sliderValue);
}

void UIGameSettingSlider::OnSliderValueChange(float value) {
    const float inTenths = std::nearbyint(value * 10) / 10;
    GameSettingHelper::Instance().get<GameSetting>(_type)->SetSliderValue(inTenths);
    show(inTenths);
}

void UIGameSettingSlider::show(float value) {
    _damageText->set(value == 0 ? "X 0" : fmt::format("X {:.1f}", value));
    _imgicon->picture = value == 0 ? _closeSprite : _openSprite;
}
