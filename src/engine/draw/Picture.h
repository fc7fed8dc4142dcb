#pragma once
#include "engine/assets/Resources.h"

#include <SDL2/SDL_surface.h>

#include <array>

namespace engine {

// A drawing from an SVG or PNG file. Its origin is the point it hangs from or turns about: an SVG's 0,0, the
// middle of a PNG. One unit of the file is one pixel in a widget and a hundredth of a world unit in the scene
// (PNG: the same). The pixels are made when they are first asked for, sharp for the size they are shown at,
// so games without a window never pay for them.
class Picture : public Asset {
public:
    static constexpr const char* kind = "picture";
    static std::unique_ptr<Picture> load(const std::string& path);
    static const Picture* standIn();  // a loud chequered square

    Vec2 size() const { return _size; }      // in the file's units
    Vec2 origin() const { return _origin; }  // from the top left corner, y down
    static constexpr float unitsInWorld = 100;
    // Left, top, right and bottom of what keeps its size when the picture is stretched. From the style
    // sheet's `slices`, by the file's name; a third of the picture where it has none.
    std::array<float, 4> corners() const { return _corners; }

    // Its pixels at `scale` pixels per unit, as 32-bit RGBA. With `edge`, its shape in plain white, grown by
    // so many units on every side: the paper rim of a sticker. The caller frees them. An SVG that paints over
    // its box is a pixel larger on that side, so that tiles overlap where they join. Any thread may ask.
    struct Pixels {
        SDL_Surface* surface;
        Vec2 origin;  // in pixels
        float scale;  // pixels per unit; a PNG is never enlarged, nor what is soft by the style sheet
    };
    Pixels pixels(float scale, float edge = 0) const;

private:
    void followStyle(const std::string& path);
    Pixels drawn(float scale) const;
    Pixels photographed(float scale) const;

    Vec2 _size, _origin;
    std::array<float, 4> _corners{};
    float _finest = 1e6f;                 // pixels per unit that it is worth
    std::string _svg;                     // what an SVG draws, without its outermost tag
    std::shared_ptr<SDL_Surface> _photo;  // a PNG
};

}  // namespace engine
