#pragma once
#include "engine/prelude.h"

#include "engine/object/BoundEvent.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Touch.h"
#include "match/controls/FingersOnKeys.h"
#include "match/controls/IJoystick.h"
#include "match/controls/ThumbOnStick.h"

#include <optional>

// A stick on the screen. Its object is the whole area in which a thumb can take hold of it; the ring and the
// knob in there show where it rests and where it is pushed. It steers from wherever the finger came down, and
// the ring comes along when the finger goes too far, so that turning round is never a long way. Other fingers
// on the same area are none of its business. On a desktop four keys push it as well.
class Joystick : public Component, public IJoystick, public TouchTarget, public DragTarget {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void disabled() override;
    void touchDown(const Touch& touch) override;
    void touchDrag(const Touch& touch) override;
    void touchUp(const Touch& touch) override;
    bool isGrip() const override { return true; }

    Vec3 GetInputDirection() const override;
    bool IsTouching() const override;

    // ---- where it rests, counted from where the template has put it
    Vec2 initialPosition() const { return _initialPosition; }
    void SetInitialPosition(Vec2 place);  // not farther than its area reaches
    void SetEditorModel(bool isEditor);   // it lies still and can be moved by its frame

    BoundEvent<Vec3> joystickMove;  // at every change, also back to rest
    BoundEvent<> skillAttack;       // let go

private:
    bool usable() const { return counts() && !_isEditorModel; }
    void heed();
    Vec2 keys() const;
    Vec2 ownKeys() const;
    void follow(Vec2 finger);
    void bringRing(Vec2 finger, float unit);  // which is as long as a push of 1
    void push(Vec2 input);
    bool isSeen() const;
    void letGo();
    void show();
    Vec2 keptInside(Vec2 place) const;

    Ref<Rect> joystickKnobImage, joyPointImage;  // the knob, and the ring around its place of rest
    Ref<Object> _frame;                          // seen while the layout is edited
    std::string _up, _left, _down, _right;       // keys
    Ref<Joystick> _other;                        // while that one is hidden, its keys push this one too
    int joystickHandleDistance = 4;              // the knob goes this part of the area's size times the input
    bool joystickStaysInFixedPosition = false;

    bool _isEditorModel = false;
    Vec2 _initialPosition;
    std::optional<int> _finger;
    std::optional<int> _lost;  // a finger that it has left; if that stays on the glass, it takes hold again
    Vec2 _came;                // where it came down
    Vec2 _shift;               // how far the ring has come along since
    Vec2 _home;                // where the thumb feels its middle, counted from there as well
    Vec2 _pushed;              // how it pushes the knob
    Vec2 _place;               // where it is, counted from where it came down, in the same measure
    ThumbOnStick _thumb;
    FingersOnKeys _fingers;
    Vec2 _input;
    long _changed = 0;  // the last step before the input became what it is
};

// The one in the left half of the screen: player 1's where two share it.
class LeftJoystick : public Joystick {};
class RightJoystick : public Joystick {};
