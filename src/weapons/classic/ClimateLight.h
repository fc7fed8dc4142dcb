#pragma once
#include "engine/prelude.h"

// One bolt of the weather vane. It warns from the moment it is shown, strikes after its delay and is gone a
// moment later. It stands upright however its row lies. Each device counts by itself.
class ClimateLight : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void step() override;

private:
    float _delay = 1, _strikeTime = 0.2f;     // seconds
    Ref<Object> _lightEffect, _tiggerEffect;  // the warning, and what strikes
    float _shownFor = 0;
};
