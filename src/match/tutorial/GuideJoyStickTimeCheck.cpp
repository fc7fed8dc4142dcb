#include "match/tutorial/GuideJoyStickTimeCheck.h"

#include "match/tutorial/GameGuide_1.h"
#include "match/tutorial/Guide_Event_1.h"

namespace {
const Registered<GuideJoyStickTimeCheck> registered("GuideJoyStickTimeCheck");
}

void GuideJoyStickTimeCheck::describe(Fields& f) {
    f("eventCtrl", eventCtrl)("rightJoystick", rightJoystick)("leftJoystick", leftJoystick);
    f("tiggerTime", tiggerTime)("gameGuide_1", gameGuide_1);
}

void GuideJoyStickTimeCheck::frame() {
    const Vec3 left = leftJoystick->GetInputDirection(), right = rightJoystick->GetInputDirection();
    if (!_hasTigger && (left.x > 0 || right.x > 0)) {
        tiggerTime -= the<Clock>().frame();
        if (tiggerTime <= 0) {
            _hasTigger = true;
            eventCtrl->joystickTouch.raise();
        }
    }
    if (left != Vec3() || right != Vec3()) gameGuide_1->OnGuideEvent();
}
