#pragma once
#include "engine/prelude.h"

#include "match/controls/IEditorButton.h"

#include <vector>

class Joystick;

// The controls of a match screen as a whole: puts sticks and buttons where the player wants them, and lets
// him move them about. It also notices whether two people really play: both sticks held at once for three
// seconds in all. While the layout is edited the game stands still.
class DualJoystickTouchContoller : public Component {
public:
    // In the running match screen, or the last one.
    static bool isTwoPlayerTouch();

    void describe(Fields& f) override;
    void firstRun() override;
    void frame() override;

    void SetEditorModelState(bool isEnter);
    void OnSaveButtonClick();
    void OnDefaultClick();
    void ResetJoyStick();  // everything to its first place; not stored

private:
    Ref<Joystick> leftJoystick, rightJoystick;
    std::vector<Ref<IEditorButton>> _buttons;
    Ref<Object> _objEditorButton;  // seen while there is a stick
    Ref<Object> _objTopBar;        // hidden while the layout is edited
    Ref<Object> _bg;               // what belongs to the editor
    float _touchTime = 0;          // seconds
    bool _isEditing = false;
};
