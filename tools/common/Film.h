#pragma once
#include "engine/draw/OwnedSurface.h"
#include "engine/prelude.h"

// Pictures of the running game, without a display. One alone is saved as it is, several as a film strip: a sheet with the
// pictures side by side, each with its time below.
class Film {
public:
    // The size of the player's screen in pixels.
    Film(int width, int height);

    void take();  // what the player would see now
    bool save(const std::string& pngFile);

private:
    OwnedSurface sheet() const;

    struct Frame {
        OwnedSurface picture;
        double second;  // of game time
    };
    std::vector<Frame> _frames;
};
