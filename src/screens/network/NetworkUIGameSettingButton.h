#pragma once
#include "screens/modes/UIGameSettingButton.h"

// A rule of the duel over the network. The host switches it; the other device shows it and goes by it,
// without keeping it for its own rooms.
class NetworkUIGameSettingButton : public UIGameSettingButton {
public:
    void firstRun() override {}
    void OnInit(bool server, bool isOn);  // this device is the host; what the host has set
    void OnClick(bool isOn) override;

private:
    bool _isServer = false;
};
