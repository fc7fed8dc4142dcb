#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

// A stick that a tool or a test moves.
class ToolStick : public Component, public IJoystick {
public:
    Vec3 GetInputDirection() const override { return Vec3(pushed); }
    bool IsTouching() const override { return pushed != Vec2(); }
    Vec2 pushed;
};
