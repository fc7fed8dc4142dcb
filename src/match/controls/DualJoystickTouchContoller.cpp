#include "match/controls/DualJoystickTouchContoller.h"

#include "engine/time/Standstill.h"
#include "match/controls/Joystick.h"
#include "match/controls/SavedPlace.h"
#include "match/controls/reportControls.h"
#include "match/state/GameManager.h"

namespace {

const Registered<DualJoystickTouchContoller> registered("DualJoystickTouchContoller");

constexpr const char* PlayerOneJoystickKey = "PlayerOneJoystickKey";
constexpr const char* PlayerTwoJoystickKey = "PlayerTwoJoystickKey";
constexpr float enough = 3;  // seconds

struct SharedScreen {
    bool isTwoPlayerTouch = false;
};

}  // namespace

bool DualJoystickTouchContoller::isTwoPlayerTouch() {
    return the<SharedScreen>().isTwoPlayerTouch;
}

void DualJoystickTouchContoller::describe(Fields& f) {
    f("leftJoystick", leftJoystick)("rightJoystick", rightJoystick)("_buttons", _buttons);
    f("_objEditorButton", _objEditorButton)("_objTopBar", _objTopBar)("_bg", _bg);
    f.operation("SetEditorModelState", &DualJoystickTouchContoller::SetEditorModelState);
    f.operation("OnSaveButtonClick", &DualJoystickTouchContoller::OnSaveButtonClick);
    f.operation("OnDefaultClick", &DualJoystickTouchContoller::OnDefaultClick);
}

void DualJoystickTouchContoller::firstRun() {
    if (const auto place = savedPlace(PlayerOneJoystickKey)) leftJoystick->SetInitialPosition(*place);
    if (const auto place = savedPlace(PlayerTwoJoystickKey)) rightJoystick->SetInitialPosition(*place);
    for (const Ref<IEditorButton>& button : _buttons) button->OnInit();
    the<SharedScreen>().isTwoPlayerTouch = false;
}

void DualJoystickTouchContoller::frame() {
    if (_objEditorButton)
        _objEditorButton->show(!_isEditing && (leftJoystick->counts() || rightJoystick->counts()));
    if (!leftJoystick->IsTouching() || !rightJoystick->IsTouching()) return;
    _touchTime += the<Clock>().frame();
    if (_touchTime > enough) the<SharedScreen>().isTwoPlayerTouch = true;
}

void DualJoystickTouchContoller::SetEditorModelState(bool isEnter) {
    if (isEnter == _isEditing) return;
    _isEditing = isEnter;
    if (isEnter) the<Standstill>().begin(*this, [this] { OnSaveButtonClick(); });
    else the<Standstill>().end(*this);
    if (_objTopBar) _objTopBar->show(!isEnter);
    if (_bg) _bg->show(isEnter);
    leftJoystick->SetEditorModel(isEnter);
    rightJoystick->SetEditorModel(isEnter);
    for (const Ref<IEditorButton>& button : _buttons) button->SetEditorModel(isEnter);
    if (isEnter) reportControls("controller_edit");
}

void DualJoystickTouchContoller::OnSaveButtonClick() {
    const Vec2 left = leftJoystick->initialPosition(), right = rightJoystick->initialPosition();
    savePlace(PlayerOneJoystickKey, left);
    savePlace(PlayerTwoJoystickKey, right);
    for (const Ref<IEditorButton>& button : _buttons) button->OnSave();
    SetEditorModelState(false);
    const bool untouched = left.length() < 1e-5f && right.length() < 1e-5f;
    reportControls("controller_save", {{"enter_type", untouched ? "e_1" : "e_0"}});
}

void DualJoystickTouchContoller::OnDefaultClick() {
    ResetJoyStick();
    reportControls("controller_default");
}

void DualJoystickTouchContoller::ResetJoyStick() {
    leftJoystick->SetInitialPosition({});
    rightJoystick->SetInitialPosition({});
    const Ref<GameManager>& match = GameManager::Instance();
    if (match && !match->isOnePlayer) return;  // two on one device have no buttons
    for (const Ref<IEditorButton>& button : _buttons) button->OnReset();
}
