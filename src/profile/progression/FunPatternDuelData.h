#pragma once
#include "profile/config/Suit.h"
#include "profile/progression/IDuelData.h"

namespace Duel {

// What was chosen for a duel for fun, against the computer or a second player.
struct FunPatternDuelData : IDuelData {
    int player1Weapon = 0, player2Weapon = 0;  // 0: a random one
    int aiLevel = 1;
    int map = 0;                // 0: a random one
    bool isMirrorMode = false;  // both get the same random weapon
    bool isLeftCtrl = false;
    Suit player1Suit = Suit::player1Default(), player2Suit = Suit::player2Default();

    int getPlayer1Weapon() const override { return player1Weapon; }
    int getPlayer2Weapon() const override { return player2Weapon; }
    Suit* getPlayer1Suit() override { return &player1Suit; }
    Suit* getPlayer2Suit() override { return &player2Suit; }

    void describe(Fields& f) {
        f("_player1Weapon", player1Weapon)("_player2Weapon", player2Weapon)("_aiLevel", aiLevel);
        f("_map", map)("_isMirrorMode", isMirrorMode)("_isLeftCtrl", isLeftCtrl);
        f("_player1Suit", player1Suit)("_player2Suit", player2Suit);
    }
};

}  // namespace Duel
