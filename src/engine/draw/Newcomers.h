#pragma once
#include <vector>

namespace engine {

// Tells the widgets that have just appeared from those that were in the last picture too. Nobody misses a
// newcomer's words for a frame or two, so the `TextureCache` may leave them to the easel; a number that
// changes in its place would blink.
class Newcomers {
public:
    void turnTo(const void* widget);  // what is drawn from now on belongs to it
    void endPicture();
    bool haveTheTurn() const;

private:
    std::vector<const void*> _before, _now;  // the first is sorted
};

}  // namespace engine
