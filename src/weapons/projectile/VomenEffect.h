#pragma once
#include "engine/prelude.h"

#include "engine/base/Event.h"

// What is wet of a puddle. It tells the can of everything that is in it, in each step.
class VomenEffect : public Component {
public:
    void triggerStay(Collider& other) override;
    Event<Object&> touched;
};
