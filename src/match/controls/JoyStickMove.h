#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Touch.h"

class Joystick;

// The frame around a stick's ring, by which a finger moves the stick while the layout is edited.
class JoyStickMove : public Component, public DragTarget {
public:
    void describe(Fields& f) override { f("_joystick", _joystick)("_isLeft", _isLeft); }
    bool touchNear(const Touch& touch) override;
    void touchDrag(const Touch& touch) override;
    void touchDragEnd(const Touch& touch) override;

private:
    Ref<Joystick> _joystick;
    bool _isLeft = false;
    Vec2 _before;  // where the stick was when the finger came
};
