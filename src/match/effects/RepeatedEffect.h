#pragma once
#include "engine/prelude.h"

// One effect that is shown again and again, each time at another place: a star where somebody is hit. Its
// copy is made when it is first needed; whoever has it destroys it.
class RepeatedEffect {
public:
    void showAt(Vec2 place, float size = 1);
    void destroy();

    Ref<Object> original;  // the template; without one nothing is shown

private:
    Ref<Object> _copy;
};

// Shows an effect that is already there at this place, from its beginning.
void showAnew(Object& effect, Vec2 place);
