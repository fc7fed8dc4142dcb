#pragma once
#include "engine/prelude.h"

// Refuses a second press within half a second, by real time. For buttons that must not run twice, such as
// those that spend something; `Effect::rebound` asks it.
class SafeButton : public Component {
public:
    bool canTouch() const { return !_isTouching; }
    void touch();

private:
    bool _isTouching = false;
};
