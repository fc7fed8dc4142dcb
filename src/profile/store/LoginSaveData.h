#pragma once
#include "engine/prelude.h"

namespace PlayerNameSpace {

// When the player came to the game. Times are milliseconds since 1970, UTC.
struct LoginSaveData {
    int64_t lastLoginTime = 0;  // the one before the latest
    int64_t loginTime = 0;
    int loginDays = 0;  // on how many days of the local calendar

    void describe(Fields& f) {
        f("lastLoginTime", lastLoginTime)("loginTime", loginTime)("loginDays", loginDays);
    }
};

}  // namespace PlayerNameSpace
