#pragma once
#include "engine/prelude.h"

#include <vector>

// The colours of the ready signs that show whose weapon it is. It is data only, kept in a template of its
// own: each list has one entry for each colour of a fighter.
class LightningFloorBlueTrailColorObject : public Component {
public:
    void describe(Fields& f) override;
    // The particles of a sign and those of its first three children. An index that no fighter has counts as
    // the first.
    void tint(Object& sign, int colorIndex) const;

private:
    using Gradients = std::vector<std::vector<Color>>;  // each over the life of a particle
    Gradients lightningFloorBlueTrail, Sparks, GlowFlat, LightningTrail;
};
