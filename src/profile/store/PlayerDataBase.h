#pragma once
#include "profile/store/PlayerData.h"

// Hands the player's progress to the account outside of the device, if somebody is signed in there, and
// remembers when that was last asked for. Managers call it after each change that he would hate to lose.
class PlayerDataBase {
public:
    static PlayerDataBase& Instance() { return the<PlayerDataBase>(); }

    void SaveToCould();
    int GetTimestamp() const;  // seconds since 1970, UTC; 0 once that is no 32-bit number any more
};
