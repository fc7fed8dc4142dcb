#pragma once
#include "profile/store/Saved.h"

// Tells on a button that something new was won, until the player has looked. It outlasts the game.
class RedDot {
public:
    explicit RedDot(std::string key) : _shown(std::move(key)) {}

    operator bool() const { return _shown; }
    RedDot& operator=(bool shown) {
        if (shown != _shown && (!shown || unlockShowRedDot)) _shown = shown;
        return *this;
    }

    bool unlockShowRedDot = true;  // no longer while the player looks at the board that it leads to

private:
    Saved<bool> _shown;
};
