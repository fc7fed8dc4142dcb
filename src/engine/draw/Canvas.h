#pragma once
#include "engine/draw/Painter.h"

#include <SDL2/SDL_surface.h>

#include <memory>
#include <span>

struct SDL_Window;

namespace engine {

// Pixels made ready for one canvas. All colours are multiplied by their opacity, so that edges stay clean
// between pixels.
class Texture {
public:
    Texture(int width, int height) : width(width), height(height) {}
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    virtual ~Texture() = default;

    const int width, height;
};

// What a Painter paints on: a graphics card, or memory where there is none. It knows pixels only, from the
// top left corner and y down; units, pictures and letters are the Painter's business. Both kinds give the
// same picture.
class Canvas {
public:
    virtual ~Canvas() = default;

    // Ready for the next picture; follows a window that has changed its size.
    virtual void begin() = 0;
    virtual int width() const = 0;
    virtual int height() const = 0;
    // How many of its pixels make one that is shown, along each side.
    virtual int samples() const = 0;

    // 32-bit RGBA, colours multiplied by opacity.
    virtual std::unique_ptr<Texture> texture(const SDL_Surface& pixels) = 0;

    virtual void clear(Color color) = 0;
    // The part `from` of a texture, stretched to the box `to`, which `place` puts among the pixels. Pieces
    // whose boxes meet leave neither a gap nor a seam.
    virtual void piece(const Texture& texture, const Box& from, const Box& to, const Affine& place,
                       Color tint) = 0;
    virtual void triangles(std::span<const Painter::Corner> corners) = 0;
    virtual void clip(const Box* box) = 0;  // nothing: no more

    virtual void present() = 0;
    virtual SDL_Surface* copy() = 0;  // as it is shown
};

std::unique_ptr<Canvas> makeMemoryCanvas(int width, int height);
// On a graphics card where there is one, else painted in memory and handed to the window.
std::unique_ptr<Canvas> makeWindowCanvas(SDL_Window* window);

}  // namespace engine
