#pragma once
#include "engine/prelude.h"

// Something that hangs on a moving figure by one end: a weapon in the fist, a cloak, a hat. It follows its
// own turn a moment late and a little too far, and what hangs freely is blown back when the figure moves.
struct LooseEnd {
    Ref<Object> object;
    float pull = 200, brake = 16;  // per second, squared and plain
    float give = 25;               // degrees that it may lag behind
    float blown = 0;               // degrees for each unit a second that it moves

    void follow(const Object& space, float seconds);

    void describe(Fields& f) {
        f("object", object)("pull", pull)("brake", brake)("give", give)("blown", blown);
    }

private:
    bool _hangs = false;  // it has followed before
    float _angle = 0, _turning = 0;
    Vec2 _place;
};
