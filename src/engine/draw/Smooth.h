#pragma once
#include "engine/draw/Painter.h"
#include "engine/object/Object.h"

namespace engine {

// The way of something that moves in fixed steps, smoothed for a window that shows more pictures than there
// are steps. It is shown one step late, between its last two places. Jumps are left as they are, and so is
// what it does in frames without a step, be it moving or only turning.
class Smooth {
public:
    // Asked in every picture, with the present place. What was not asked in the picture before starts anew.
    Affine operator()(const Affine& now);
    // Where an object is drawn: the same for its place, once in a picture for all who ask. One that moves in
    // frames, or has only just appeared, goes along with what it hangs on, like pupils with a head.
    static Affine placeOf(const Object& object);

private:
    class Places;
    void follow(const Affine& now, bool seenBefore, long steps);
    bool isBetweenSteps() const { return !_byFrames && _steps > 0; }

    Affine _from, _to;
    long _frame = -2, _step = 0;  // when it was asked
    long _steps = 0;              // between the two places; 0: it has only just come to this one
    bool _byFrames = false, _turnsByFrames = false;  // its place; its turn or size
};

}  // namespace engine
