#include "weapons/classic/LightningFloorBlueTrailColorObject.h"

#include "engine/draw/Particles.h"

namespace {
const Registered<LightningFloorBlueTrailColorObject> registered("LightningFloorBlueTrailColorObject");
}

void LightningFloorBlueTrailColorObject::describe(Fields& f) {
    f("lightningFloorBlueTrail", lightningFloorBlueTrail)("Sparks", Sparks);
    f("GlowFlat", GlowFlat)("LightningTrail", LightningTrail);
}

void LightningFloorBlueTrailColorObject::tint(Object& sign, int colorIndex) const {
    const std::vector<Particles*> effects = sign.allBelow<Particles>(Hidden::include);
    size_t next = 0;
    for (const Gradients* gradients : {&lightningFloorBlueTrail, &Sparks, &GlowFlat, &LightningTrail}) {
        const bool isKnown = colorIndex >= 0 && colorIndex < std::ssize(*gradients);
        effects.at(next++)->colors = gradients->at(isKnown ? static_cast<size_t>(colorIndex) : 0);
    }
}
