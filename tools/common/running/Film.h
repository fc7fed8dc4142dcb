#pragma once
#include "engine/draw/OwnedSurface.h"
#include "engine/prelude.h"

// Pictures of the running game, without a display. One alone is saved as it is, several as a film strip: a
// sheet with the pictures side by side, each with its time below.
class Film {
public:
    // The size of the player's screen in pixels.
    Film(int width, int height);

    void take();                 // what the player would see now
    void takeFrom(Film& other);  // the last picture of another game's
    bool save(const std::string& pngFile);

    int columns = 0;   // 0: so that the sheet is about as wide as high
    double start = 0;  // the second of game time from which the times below the pictures count

private:
    OwnedSurface sheet() const;

    struct Frame {
        OwnedSurface picture;
        double second;  // of game time
    };
    std::vector<Frame> _frames;
};
