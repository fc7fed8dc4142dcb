#pragma once
#include "engine/prelude.h"

// Pushes everything that is inside its trigger away from the middle, or along its own axis like a wind; light and heavy things alike, so
// that a fighter is moved as a whole. The shield lives by it.
class PushAway : public Component {
public:
    void describe(Fields& f) override { f("acceleration", _acceleration)("along", _along); }
    void triggerStay(Collider& other) override;

    uint32_t colliderMask = ~0u;  // the layers that it pushes

private:
    float _acceleration = 60;  // units a second, each second
    bool _along = false;
};
