#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "match/state/GameSetting.h"

// Sets how much blows hurt, in tenths; at 0 nobody is hurt at all. It is stored at once. The template is
// "Prefabs/UI/Modes/GameSettingSlider".
class UIGameSettingSlider : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnInit(float sliderValue);
    void OnSliderValueChange(float value);

private:
    void show(float value);

    GameSettingType _type = GameSettingType::DamageMultiplier;
    Ref<Slider> _damageSlider;
    Ref<Text> _damageText;
    Ref<Image> _imgicon;
    const Picture *_openSprite = nullptr, *_closeSprite = nullptr;
};
