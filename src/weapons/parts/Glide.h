#pragma once
#include "engine/prelude.h"

namespace Game {

// Moves its object steadily along its own axes while it is shown, and puts it back when it is hidden. Every
// device moves it by itself. For things that pass through everybody; what pushes needs a Body.
class Glide : public Component {
public:
    void describe(Fields& f) override { f("speed", _speed)("after", _after); }
    void created() override { _start = object().localPosition(); }
    void enabled() override { _time = 0; }
    void disabled() override { object().setLocalPosition(_start); }
    void step() override {
        if ((_time += Clock::step) < _after) return;
        object().setLocalPosition(object().localPosition() +
                                  object().localRotation() * Vec3(_speed * Clock::step));
    }

private:
    Vec2 _speed;       // units a second
    float _after = 0;  // seconds for which it stands still first
    float _time = 0;
    Vec3 _start;
};

}  // namespace Game
