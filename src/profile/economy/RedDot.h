#pragma once
#include "profile/store/Saved.h"

// Tells on a button that something new was won, until the player has looked. It outlasts the game.
class RedDot {
public:
    explicit RedDot(std::string key) : _shown(std::move(key)) {}

    operator bool() const { return _shown; }
    RedDot& operator=(bool shown) {
        if (shown != _shown && (!shown || unlockShowRedDot())) _shown = shown;
        return *this;
    }

    // Not while the player looks at a board that it leads to. Two of them can be open.
    bool unlockShowRedDot() const { return _openBoards == 0; }
    void boardOpened() { ++_openBoards; }
    void boardClosed() { --_openBoards; }

private:
    int _openBoards = 0;
    Saved<bool> _shown;
};
