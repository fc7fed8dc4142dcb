#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/state/GameSetting.h"

// Switches one thing of the match off and on again: gravity, deadly edges, damage. The flag tells about the
// thing, so it reads "Off" while the setting is in force. It is stored at once. The template is
// "Prefabs/UI/Modes/GameSetting".
class UIGameSettingButton : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnInit(bool isOn);
    virtual void OnClick(bool isOn);

protected:
    GameSettingType _type{};
    Ref<Object> _objBtnOn, _objBtnOff;  // the button that puts the setting in force, and the one that ends it

private:
    Ref<Text> _txtFlag;
    Ref<Image> _imgicon;
    const Picture *_openSprite = nullptr, *_closeSprite = nullptr;
};
