#include "match/fighter/Equilibre.h"

namespace {
const Registered<Equilibre> registered("Equilibre");
constexpr float strength = -5000;
}  // namespace

void Equilibre::step() {
    if (stun >= 1) {
        stun = (stun - 1) / 1.1f;
        return;
    }
    // Of the turn only what is left after full turns counts, or he would be pushed over after a somersault.
    const float lean = std::sin(wrappedDegrees(rb2D->rotation()) * 0.5f * degreesToRadians);
    revSpeed = lean * strength;
    rb2D->turnBy(revSpeed * Clock::step);
}
