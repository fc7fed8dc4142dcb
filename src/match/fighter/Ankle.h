#pragma once
#include "engine/prelude.h"

// Keeps a shoe flat on the ground while the leg above it swings, as far as an ankle bends.
class Ankle : public Component {
public:
    void describe(Fields& f) override { f("bends", _bends); }
    void frame() override;

private:
    float _bends = 40;  // degrees to either side
};
