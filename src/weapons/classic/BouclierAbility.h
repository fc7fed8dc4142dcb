#pragma once
#include "engine/prelude.h"

// A bubble that grows from nothing whenever it is shown, stays for a while, shrinks and hides itself. It is
// only a picture, and runs on each device by itself.
class BouclierAbility : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void step() override;
    void frame() override;

private:
    void resize(float to);

    float sizeMax = 1;
    float growFactor = 0.1f;       // each step
    float _shieldTime = 1;         // seconds at full size
    Ref<Object> _transShield;      // turns,
    float _shieldRotateSpeed = 0;  // by so many degrees a frame

    float size = 0;
    float _shieldTempTime = 0;  // seconds at full size so far
};
