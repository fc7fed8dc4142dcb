#pragma once
#include "match/arena/MapSubComponent.h"
#include "match/state/Announcing.h"

// Turns without end, and keeps its angle from round to round: a paddle wheel. What is in its way is carried
// by its colliders.
class RotateObject : public Announcing, public MovesItself {
public:
    void describe(Fields& f) override { f("_speed", _speed); }
    void step() override;

private:
    float _speed = 0;  // degrees a second, against the clock
};
