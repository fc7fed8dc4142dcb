#pragma once
#include "match/arena/MapSubComponent.h"
#include "match/state/Announcing.h"

// Swings to and fro between two angles, round after round: a lamp on its arm. What is in its way is pushed by
// its colliders.
class MapRotateObject : public Announcing, public MovesItself {
public:
    void describe(Fields& f) override;
    void firstRun() override { angle = left; }
    void step() override;

    float left = 0, right = 0;  // degrees, the lower one first
    float rotateSpeed = 0;      // degrees a second
    float angle = 0;
    bool flag = true;  // on its way to the right one
};
