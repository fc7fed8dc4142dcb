#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

// Four keys that push a stick. On a desktop W A S D push the left one and the arrows the right one, so that two can play.
class KeyJoystick : public Component, public IJoystick {
public:
    void describe(Fields& f) override { f("up", _up)("left", _left)("down", _down)("right", _right); }
    Vec3 GetInputDirection() const override;
    bool IsTouching() const override;

private:
    std::string _up = "W", _left = "A", _down = "S", _right = "D";
};
