#include "screens/settings/SettingToggle.h"

#include "engine/widgets/Toggle.h"

namespace {
const Registered<SettingToggle> registered("SettingToggle");
}

void SettingToggle::created() {
    Toggle& toggle = *object().get<Toggle>();
    toggle.changed.add(this, &SettingToggle::switched);
    showFace(toggle.isOn());
}

void SettingToggle::switched(bool isOn) {
    (isOn ? on : off)();
    showFace(isOn);
}

void SettingToggle::showFace(bool isOn) {
    if (onBtn) onBtn->show(isOn);
    if (offBtn) offBtn->show(!isOn);
}
