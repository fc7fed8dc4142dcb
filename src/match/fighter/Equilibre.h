#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"

// Keeps its body upright, as the balance of head and hips. Blows switch it off for a while, and the fighter
// goes limp.
class Equilibre : public Component {
public:
    void created() override { rb2D = object().get<Body>(); }
    void step() override;

    Ref<Body> rb2D;
    float stun = 0;       // off while at least 1
    float revSpeed = 50;  // degrees per second by which it turns back
};
