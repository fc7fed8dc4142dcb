#pragma once
#include "engine/prelude.h"

// The way into a duel between two devices: open a room here, or look for one nearby.
class NetworkTypeSelectView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void OnHostButtonClick();
    void OnJoinButtonClick();
    void OnCloseButtonClick();
    void Hide() { object().destroy(); }

private:
    void leave(int reported, void (*showNext)());

    bool _online = false;  // this device was on a local network when the view opened
};
