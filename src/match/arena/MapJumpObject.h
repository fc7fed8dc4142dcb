#pragma once
#include "engine/prelude.h"

// A jump pad: throws up whoever sets a foot on it.
class MapJumpObject : public Component {
public:
    void describe(Fields& f) override { f("jumpY", jumpY)("_effect", _effect); }
    void PlayEffect(Vec3 position);

    float jumpY =
        25;  // how fast it pushes his head, units a second. 200 throws a fighter 5 units up, 300 throws him 9.

private:
    Ref<Object> _effect;  // a template that hides itself
};
