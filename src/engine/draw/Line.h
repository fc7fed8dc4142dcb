#pragma once
#include "engine/draw/Drawn.h"

namespace engine {

// A straight line between two points of the world: a rope, a stretched arm, a beam. Code moves the points;
// the object's own place does not matter. The depth of `start` decides what it lies behind.
class Line : public Drawn {
public:
    void describe(Fields& f) override;
    void drawEdge(Painter& painter) override;
    void draw(Painter& painter) override;
    float depth() const override { return start.z; }

    Vec3 start, end;
    Color startColor, endColor;
    float width = 0.1f;  // in world units
    bool round = true;   // its ends
    float edge = 0;      // the width of its sticker edge

private:
    void paint(Painter& painter, float wide, Color from, Color to);

    Smooth _smooth;
};

}  // namespace engine
