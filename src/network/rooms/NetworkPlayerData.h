#pragma once
#include "profile/config/Suit.h"

#include <string>

// What one player of a room looks like and fights with, as the devices tell each other.
struct NetworkPlayerData {
    int playerIndex = 0;  // his place in the room: 0 the host, 1 who joined. The host fills it in
    int weaponIndex = 0;  // 0: a random one
    int dressIndex = 0, avatarIndex = 0, skinIndex = 0;
    std::string playerName = {};

    Suit suit() const { return {avatarIndex, dressIndex, skinIndex}; }
    void pack(auto& message) {
        message(playerIndex)(weaponIndex)(dressIndex)(avatarIndex)(skinIndex)(playerName);
    }
};
