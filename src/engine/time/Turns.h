#pragma once

namespace engine {

// Delayed calls, tweens, routines and clips have a turn in each frame, and on a slow device one after each of
// its steps, so that they leap over nothing. What begins before a turn waits for the one after it.
struct Turns {
    long now = 0;  // counted
};

}  // namespace engine
