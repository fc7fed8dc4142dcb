#pragma once
#include "engine/prelude.h"

#include <string>

// A place that hurts whoever stays in it: hot light, hot plates. After each hit the whole area rests for a
// while, also when it hit something that feels nothing. Weapons held into it count for nothing.
class AreaDamage : public Component {
public:
    void describe(Fields& f) override;
    void step() override { --timeSpanCount; }
    void triggerStay(Collider& other) override;

    int timeSpan = 25;  // steps from one hit to the next
    float damage = 0;   // a hit takes half of it, in a network match a quarter; 1 is a full bar
    int timeSpanCount = 0;

private:
    std::string _armeTag = "arme";
};
