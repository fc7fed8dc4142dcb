#pragma once
#include "engine/prelude.h"

// Lets an arrow bob up and down to draw the eye to something.
class ArrowAnimate : public Component {
public:
    void describe(Fields& f) override { f("distance", distance)("speed", speed); }
    void created() override { baseY = object().localPosition().y; }
    void frame() override;

private:
    float distance = 20, speed = 20;  // units; units a second, below 0 on the way down
    float baseY = 0, currY = 0;
};
