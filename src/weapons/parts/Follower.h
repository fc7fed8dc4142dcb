#pragma once
#include "engine/prelude.h"

namespace Game {

// Keeps its object where another one is, without turning with it: what surrounds a fighter. Who shows it says
// whom it follows. It goes with him when he falls.
class Follower : public Component {
public:
    void describe(Fields& f) override {
        f("target", target)("offset", offset)("seconds", _seconds)("asLarge", _asLarge);
    }
    void enabled() override { _time = 0; }
    void step() override {
        if (target && !target->isShown()) return object().hide();
        if ((_time += Clock::step) > _seconds || !target) return;
        object().setPosition(target->position2() + offset);
        if (_asLarge) object().setLocalScale(target->localScale());
    }

    Ref<Object> target;
    Vec2 offset;  // from there, in units

private:
    float _seconds = 1e6f;  // after which it stays where it is
    bool _asLarge = false;  // takes its size, too
    float _time = 0;
};

}  // namespace Game
