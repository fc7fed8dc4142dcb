#pragma once
#include "engine/prelude.h"

namespace PlayerNameSpace {

// Counts on how many days the player came back.
class PlayerManager {
public:
    static PlayerManager& getInstance() { return the<PlayerManager>(); }

    void login();              // the home page has opened
    Event<int64_t> onLogined;  // milliseconds since 1970, UTC
};

}  // namespace PlayerNameSpace
