#pragma once
#include "engine/widgets/Graphic.h"

namespace engine {

// Rays from the middle of its room, which fade out towards the rim of the largest circle in it. They are
// triangles, and so are sharp at any size and need no texture.
class Rays : public Graphic {
public:
    Rays() { touchable = false; }
    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;

    int count = 12;
    float width = 16;  // degrees
};

}  // namespace engine
