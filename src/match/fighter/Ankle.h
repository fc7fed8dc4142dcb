#pragma once
#include "engine/prelude.h"

// Keeps a shoe flat on the ground while the leg above it swings, as far as an ankle bends.
class Ankle : public Component {
public:
    void frame() override;
};
