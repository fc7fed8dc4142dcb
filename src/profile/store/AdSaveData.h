#pragma once
#include "engine/prelude.h"

namespace PlayerNameSpace {

// Holds nothing. Profiles have had it from the beginning, so the empty record stays in the store.
struct AdSaveData {
    void describe(Fields&) {}
};

}  // namespace PlayerNameSpace
