#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

// Turns a falling arrow along its flight. From its first touch on it turns no more.
class arrow : public Component {
public:
    void enabled() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

private:
    bool HasTouch = false;
};
