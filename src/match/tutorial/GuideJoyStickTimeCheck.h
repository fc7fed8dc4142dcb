#pragma once
#include "engine/prelude.h"

#include "match/controls/IJoystick.h"

class Guide_Event_1;
namespace Guide {
class GameGuide_1;
}

// Notices in the tutorial that somebody has learned to walk: a stick was held to the right for two seconds in
// all. Letting go in between loses nothing.
class GuideJoyStickTimeCheck : public Component {
public:
    void describe(Fields& f) override;
    void frame() override;

private:
    Ref<Guide_Event_1> eventCtrl;
    Ref<IJoystick> rightJoystick, leftJoystick;
    Ref<Guide::GameGuide_1> gameGuide_1;
    float tiggerTime = 2;  // seconds that are left
    bool _hasTigger = false;
};
