#pragma once
#include "engine/prelude.h"

#include <functional>

namespace UI::Common {

// A mode's page, where its next duel is set up. The router makes it when it is first asked for and keeps it;
// closing only hides it. The home page below hears when a mode page opens and closes.
class BasePageCtrl : public Component {
public:
    virtual void show() = 0;  // fills the page, shows it, and says so with `onShowed`
    void disabled() override {
        if (onClosed) onClosed();
    }

    std::function<void()> onShowed, onClosed;
};

}  // namespace UI::Common
