#pragma once
#include "profile/config/LevelPassType.h"
#include "profile/config/UnlockItemSource.h"

#include <string>

// A reward as the tables name it, a type and an id; for rules.
struct Prize {
    LevelPassType type{};
    int id = 0;

    std::string name() const;  // "60 gold", "Fishing Rod"; empty when there is no such thing
    bool isDisabled() const;
    // Whether players read of it that this is how it is won. Gold is won everywhere.
    bool isWonBy(UnlockItemSource source) const;
    // Whether any row of the season pass, the wheel or the codes gives it.
    static bool isGiven(LevelPassType type, int id, UnlockItemSource source);
};
