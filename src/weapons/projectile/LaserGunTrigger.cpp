#include "engine/prelude.h"

#include "engine/draw/Line.h"
#include "engine/physics/Physics.h"

namespace {

constexpr float reach = 50;  // units
constexpr int stepsApart = 3;

// A sight line. It leaves its object downwards, ends at the first thing in its way, and hurts nobody.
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
        const Vec2 from = object().position2(), way = -object().up();
        const RayHit hit = the<Physics>().ray(from, way, reach);
        line.end = Vec3(hit ? hit.point : from + way * reach);
    }

private:
    int _interval = stepsApart;  // steps until the next ray
};

const Registered<LaserGunTrigger> registered("LaserGunTrigger");

}  // namespace
