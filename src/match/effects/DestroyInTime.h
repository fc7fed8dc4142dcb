#pragma once
#include "engine/prelude.h"

// Hides its object some steps after it was shown, as the shield's lifetime.
class DestroyInTime : public Component {
public:
    void describe(Fields& f) override { f("timeToDesactive", timeToDesactive); }
    void enabled() override { time = 0; }
    void step() override;

    int time = 0;             // steps since it was shown
    int timeToDesactive = 0;  // steps
};
