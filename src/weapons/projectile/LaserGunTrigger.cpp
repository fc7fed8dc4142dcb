#include "engine/prelude.h"

#include "engine/draw/Line.h"
#include "weapons/projectile/Beam.h"

namespace {

constexpr int stepsApart = 3;

// A sight line. It leaves along its object's x axis, ends where a beam would, and hurts nobody.
class LaserGunTrigger : public Component {
public:
    void enabled() override {
        Line& line = *object().get<Line>();
        line.start = line.end = object().position();
    }
    void step() override {
        Line& line = *object().get<Line>();
        line.start = object().position();
        if (--_interval > 0) return;
        _interval = stepsApart;
        line.end = Vec3(Game::Beam(object(), object().position2(), object().right()).end);
    }

private:
    int _interval = stepsApart;  // steps until the next ray
};

const Registered<LaserGunTrigger> registered("LaserGunTrigger");

}  // namespace
