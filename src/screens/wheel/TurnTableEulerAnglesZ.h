#pragma once
#include "engine/prelude.h"

// How far the prize wheel has turned, in degrees and with all its full turns. Clips drive the number, and the
// wheel follows.
class TurnTableEulerAnglesZ : public Component {
public:
    void describe(Fields& f) override { f("eulerAnglesZ", eulerAnglesZ); }
    void lateFrame() override { object().setLocalRotation(Rotation::aboutZ(eulerAnglesZ)); }

    float eulerAnglesZ = 0;
};
