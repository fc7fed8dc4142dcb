#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

#include <vector>

// A ring-out zone of a map.
class endgame : public Component {
public:
    void describe(Fields& f) override { f("_colliders", _colliders); }
    void SetEnable(bool isEnable);

    bool stop = false;  // it ignores who touches it

private:
    std::vector<Ref<Collider>> _colliders;
};
