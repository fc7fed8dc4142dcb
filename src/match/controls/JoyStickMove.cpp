#include "match/controls/JoyStickMove.h"

#include "match/controls/Joystick.h"
#include "match/controls/reportControls.h"

namespace {
const Registered<JoyStickMove> registered("JoyStickMove");
}

bool JoyStickMove::touchNear(const Touch&) {
    _before = _joystick->initialPosition();
    return false;
}

void JoyStickMove::touchDrag(const Touch& touch) {
    _joystick->SetInitialPosition(_before + touch.position - touch.start);
}

void JoyStickMove::touchDragEnd(const Touch&) {
    reportControls("controller_move", {{"enter_type", _isLeft ? "e_0" : "e_1"}});
}
