#pragma once
#include "engine/prelude.h"

#include "engine/draw/Drawn.h"

// While its object is shown, the stickers of what it hangs on have a second, wide edge that pulses: a weapon
// whose skill is ready. Its order must be below theirs.
class PulsingEdge : public Drawn {
public:
    void describe(Fields& f) override;
    void drawEdge(Painter& painter) override;
    void draw(Painter&) override {}

private:
    Color _color, _peak;  // it goes to and fro between them
    float _width = 0.2f;  // units
};
