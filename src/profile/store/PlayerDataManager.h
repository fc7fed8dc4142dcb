#pragma once
#include "profile/store/Saved.h"

// Who the player is: "Player" and eight digits that are drawn once for each installation, and the same
// encrypted, which the profile page shows as the player's code.
class PlayerDataManager {
public:
    static PlayerDataManager& GetInstance() { return the<PlayerDataManager>(); }
    void load();

    const std::string& PlayerDataID() const { return _id; }
    const std::string& EncryptPlayerDataID() const { return _encrypted; }  // empty in a game without a key

private:
    Saved<std::string> _id{"OriginalPlayerIDKey"}, _encrypted{"EncryptPlayerIDKey"};
};
