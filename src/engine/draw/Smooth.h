#pragma once
#include "engine/draw/Painter.h"

namespace engine {

// The way of something that moves in fixed steps, smoothed for a window that shows more pictures than there are steps. It is shown
// one step late, between its last two places. What also moves in frames without a step is left as it is, and so are jumps.
class Smooth {
public:
    // Asked in every picture, with the place of the moment. What was not asked in the picture before starts anew.
    Affine operator()(const Affine& now);

private:
    void follow(const Affine& now, bool seenBefore, long steps);

    Affine _from, _to;
    long _frame = -2, _step = 0, _steps = 1;  // when it was asked; steps between the two places
    bool _byFrames = false;
};

}  // namespace engine
