#pragma once
#include "engine/prelude.h"

// Pushes everything that is inside its trigger away from the middle, or along its own axis like a wind; light
// and heavy things alike, so that a fighter is moved as a whole. The shield lives by it. Below 0 it pulls.
// What a weapon pushes with, which its layer tells, moves its fighter's enemies and nothing of the map.
class PushAway : public Component {
public:
    void describe(Fields& f) override {
        f("acceleration", _acceleration)("onWeapons", _onWeapons)("along", _along);
    }
    void triggerStay(Collider& other) override;

private:
    float _acceleration = 60;  // units a second, each second
    float _onWeapons = 0;      // newton more, on what somebody holds
    bool _along = false;
};
