#pragma once
#include "engine/prelude.h"

#include "profile/progression/IDuelData.h"

#include <array>

// What was chosen for team battles: the map, and which two of the four places stand in front on the page.
// Weapons and looks are with the places themselves.
struct TeamDuelData : Duel::IDuelData {
    int skinPlayer1UIIndex = 0, skinPlayer2UIIndex = 2;          // in front, left and right
    int skinPlayer1HideUIIndex = 1, skinPlayer2HideUIIndex = 3;  // behind them
    int map = 0;                                                 // 0: a random one

    int getPlayer1Weapon() const override;
    int getPlayer2Weapon() const override;
    Suit* getPlayer1Suit() override;
    Suit* getPlayer2Suit() override;
    std::array<int, 4> GetUIIndexList() const {
        return {skinPlayer1UIIndex, skinPlayer1HideUIIndex, skinPlayer2UIIndex, skinPlayer2HideUIIndex};
    }

    void describe(Fields& f) {
        f("skinPlayer1UIIndex", skinPlayer1UIIndex)("skinPlayer2UIIndex", skinPlayer2UIIndex);
        f("skinPlayer1HideUIIndex", skinPlayer1HideUIIndex)("skinPlayer2HideUIIndex", skinPlayer2HideUIIndex);
        f("_map", map);
    }
};
