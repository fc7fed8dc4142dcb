#pragma once
#include "engine/prelude.h"

#include "engine/base/Event.h"
#include "engine/physics/Collider.h"

namespace Game {

// Sits on a part of a giant, and tells what that bumps into. After a bump, even against the floor, it rests.
class SparkLenceBodyTigger : public Component {
public:
    void enabled() override { _tempTiggerTime = _tiggerTime; }
    void step() override { _tempTiggerTime += _tempTiggerTime <= _tiggerTime; }
    void collisionEnter(const Collision& c) override {
        if (!isEnabled() || _tempTiggerTime < _tiggerTime) return;
        _tempTiggerTime = 0;
        bumped(c.otherObject());
    }

    Event<const Object&> bumped;

private:
    static constexpr int _tiggerTime = 10;  // steps
    int _tempTiggerTime = 0;                // since the last bump
};

}  // namespace Game
