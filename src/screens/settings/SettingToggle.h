#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/prelude.h"

// Beside a Toggle: gives each of its two states an event and a face of its own.
//
//     "SettingToggle": {"on": "OnMusicOn", "off": "OnMusicOff", "onBtn": "./on", "offBtn": "./off"}
class SettingToggle : public Component {
public:
    void describe(Fields& f) override { f("on", on)("off", off)("onBtn", onBtn)("offBtn", offBtn); }
    void created() override;

    BoundEvent<> on, off;

private:
    void switched(bool isOn);
    void showFace(bool isOn);

    Ref<Object> onBtn, offBtn;  // both optional
};
