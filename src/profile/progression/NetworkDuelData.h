#pragma once
#include "profile/config/Suit.h"
#include "profile/progression/IDuelData.h"

#include <array>
#include <string>
#include <vector>

namespace Duel {

// A duel between two devices: what both players have chosen in the room, and what each round is really fought
// with, once the host has drawn all that was left to chance. Both devices have one; the pools of the player
// who joined are only known to the host. Every visit to the room begins with a new record.
struct NetworkDuelData : IDuelData {
    int player1Weapon = 0, player2Weapon = 0;  // chosen; 0: a random one
    int map = 0;                               // the host's choice
    Suit player1Suit = plain, player2Suit = plain;
    std::array<std::string, 2> playerName;

    // What a random weapon or skin of player 2 is drawn from.
    std::vector<int> player2WeaponRandomList, player2SkinRandomList;

    // Of the running round.
    int player1DuelWeaponID = 0, player2DuelWeaponID = 0;
    Suit player1DuelSuit = plain, player2DuelSuit = plain;
    int duelMapId = 0;

    int getPlayer1Weapon() const override { return player1Weapon; }
    int getPlayer2Weapon() const override { return player2Weapon; }
    Suit* getPlayer1Suit() override { return &player1Suit; }
    Suit* getPlayer2Suit() override { return &player2Suit; }

    int& weaponOf(int player) { return player == 0 ? player1Weapon : player2Weapon; }
    Suit& suitOf(int player) { return player == 0 ? player1Suit : player2Suit; }

private:
    static constexpr Suit plain{0, 0, 4};
};

}  // namespace Duel
