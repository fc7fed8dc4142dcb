#include "weapons/classic/arrow.h"

#include "engine/physics/Body.h"

namespace {
const Registered<arrow> registered("arrow");
}

void arrow::enabled() {
    HasTouch = false;
    object().get<Body>()->setConstraints(Freeze::none);
}

void arrow::step() {
    const Vec2 flight = object().get<Body>()->velocity();
    if (!HasTouch && flight != Vec2()) object().pointRight(flight);
}

void arrow::collisionEnter(const Collision&) {
    HasTouch = true;
    object().get<Body>()->freeze(Freeze::rotation);
}
