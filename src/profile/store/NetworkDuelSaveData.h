#pragma once
#include "profile/config/Suit.h"
#include "profile/store/Saved.h"

// What this player chose last for a duel over the local network. 0 is a random weapon or map.
struct NetworkDuelSaveData {
    Saved<int> WeaponID{"NETWORK_DUEL_WEAPONID"};
    Saved<int> Map{"NETWORK_DUEL_MAPID"};
    Saved<Suit> PlayerSuit{"NETWORK_DUEL_SUITDATA", Suit::player1Default()};

    void SavePlayerSuit() { PlayerSuit.save(); }  // after it was changed in place
};
