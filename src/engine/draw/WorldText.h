#pragma once
#include "engine/draw/Drawn.h"
#include "engine/draw/Writing.h"

namespace engine {

// A text in the scene, centred on its object's place: a count-down on a bomb, a number that flies off.
// It turns with its object but is never mirrored.
class WorldText : public Drawn {
public:
    void describe(Fields& f) override;
    void draw(Painter& painter) override;

    std::string text;
    float size = 0.5f;  // of the letters, in world units
    Color color;
    float outline = 0;  // its width in world units
    Color outlineColor{0, 0, 0, 1};
};

}  // namespace engine
