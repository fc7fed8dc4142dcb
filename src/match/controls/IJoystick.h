#pragma once
#include "engine/base/Vec.h"

// A stick that steers a fighter and aims his weapon: on the screen, on the keyboard, or moved by a tool.
class IJoystick {
public:
    static constexpr float full = 0.25f;  // how long the input gets

    virtual ~IJoystick() = default;
    virtual engine::Vec3 GetInputDirection() const = 0;  // zero at rest; only its direction steers
    virtual bool IsTouching() const = 0;
};
