#pragma once
#include "engine/App.h"
#include "engine/base/Rotation.h"
#include "engine/draw/Picture.h"

#include <array>
#include <memory>
#include <span>
#include <string>

struct SDL_Window;

namespace engine {

struct Box {
    Vec2 min, max;  // y up
    Vec2 size() const { return max - min; }
    Vec2 center() const { return (min + max) * 0.5f; }
    bool contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    bool operator==(const Box&) const = default;
};

// How a picture is drawn, beyond its place.
struct Look {
    Color tint;
    bool flipX = false, flipY = false;
    bool grey = false;  // without its colours, for what can't be had yet
    float edge = 0;     // above 0: only its sticker edge, this many units wide
};

// Draws on a window or, without one, into memory. Everything is given in units of the current view, y up: world units for the
// scene, reference units for widgets. Whoever draws belongs to a layer of the frame: the match camera's scene first, widgets last.
class Painter {
public:
    Painter();
    ~Painter();

    void useWindow(SDL_Window* window);
    void useImage(int width, int height);  // pictures without a display
    Vec2 pixels() const;                   // width and height of the target

    void clear(Color color);
    // Maps units to the whole target: `center` lands in its middle, and `height` units fill it from bottom to top.
    void setView(Vec2 center, float height);
    Box view() const;
    Vec2 toPixels(Vec2 units) const;  // from the top left corner
    Vec2 toUnits(Vec2 pixels) const;

    // `place` turns a point of the picture, measured from its origin with y up in units of the view, into the view.
    void picture(const Picture& picture, const Affine& place, const Look& look, float unitsPerFileUnit);
    // Stretched to a box, with corners of the picture (left, top, right, bottom in its units) kept as they are.
    void sliced(const Picture& picture, const Box& box, const Affine& place, const Look& look,
                std::array<float, 4> corners);
    // Repeated to fill a box.
    void tiled(const Picture& picture, const Box& box, const Affine& place, const Look& look,
               float unitsPerFileUnit);
    // A flat or shaded shape: corners with their colours, in triangles.
    struct Corner {
        Vec2 at;
        Color color;
    };
    void triangles(std::span<const Corner> corners);
    void line(Vec2 from, Vec2 to, float width, Color start, Color end);
    void disc(Vec2 center, float radius, Color color);
    void box(const Box& box, Color color);

    void pushClip(const Box& box);  // within the one before
    void popClip();

    void present();                         // shows a window's picture
    bool save(const std::string& pngFile);  // what was drawn last
    SDL_Surface* copy();                    // the same as pixels; the caller frees them

private:
    friend class Writing;
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace engine
