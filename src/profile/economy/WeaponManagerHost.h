#pragma once
#include "engine/prelude.h"

// Stands in the first scene: reads the player's weapons before any page asks for them.
class WeaponManagerHost : public Component {
public:
    void created() override;
};
