#include "match/arena/MapStrain.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/effects/RepeatedEffect.h"

namespace {
const Registered<MapStrain> registered("MapStrain");
constexpr double between = 1;    // seconds
constexpr float leastSpeed = 3;  // units a second
}  // namespace

void MapStrain::describe(Fields& f) {
    f("_sign", _sign)("_breakSound", _breakSound);
    f.operation("ShowStrain", &MapStrain::ShowStrain).operation("PlayBreak", &MapStrain::PlayBreak);
}

// It may have been hidden in the middle of its creak.
void MapStrain::enabled() {
    if (_sign) _sign->hide();
}

void MapStrain::collisionEnter(const Collision& c) {
    const double now = the<Clock>().seconds();
    if (!_sign || now < _next || c.relativeVelocity.length() < leastSpeed) return;
    _next = now + between;
    announce(&MapStrain::ShowStrain);
}

void MapStrain::jointBroken(Joint&) {
    announce(&MapStrain::PlayBreak);
}

void MapStrain::ShowStrain() {
    showAnew(*_sign, _sign->position2());
}

void MapStrain::PlayBreak() {
    the<Sounds>().play(_breakSound, object().position2());
}
