#pragma once
#include "engine/prelude.h"

#include "profile/progression/DuelType.h"

// Starts a duel of any type with what the player chose last for it.
class DuelStarter : public Component {
public:
    void describe(Fields& f) override;
    void Start(Duel::DuelType type);
};
