#pragma once
#include "match/state/Announcing.h"

// The ring of bubbles around the weather vane. It hurts the part of a body that enters it; whatever enters,
// it then takes no notice for a few steps. The pushing is done by the `PushAway` beside it.
class ClimateBubble : public Announcing {
public:
    void describe(Fields& f) override { f("DAMAGE", DAMAGE)("TimeCollision", TimeCollision); }
    void step() override { --_tempTimeCollision; }
    void triggerEnter(Collider& other) override;

private:
    float DAMAGE = 0;       // parts of a full health bar, before the struck part's share
    int TimeCollision = 5;  // steps
    int _tempTimeCollision = 0;
};
