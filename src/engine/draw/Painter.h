#pragma once
#include "engine/App.h"
#include "engine/base/Box.h"
#include "engine/base/Rotation.h"
#include "engine/draw/Picture.h"

#include <array>
#include <functional>
#include <memory>
#include <span>
#include <string>

struct SDL_Window;

namespace engine {

class Canvas;

// How a picture is drawn, beyond its place.
struct Look {
    Color tint{};
    bool flipX = false, flipY = false;
    bool grey = false;  // without its colours, for what can't be had yet
    float edge = 0;     // above 0: only its sticker edge, this many units wide, in the tint's colour
};

// Draws on a window or, without one, into memory. Everything is given in units of the current view, y up:
// world units for the scene, reference units for widgets. Display says who draws when; nobody else needs to
// clear, to set a view or to present. Pictures are made sharp for the size they appear at and kept, so
// drawing the same things again costs little.
class Painter {
public:
    Painter();
    ~Painter();

    void useWindow(SDL_Window* window);              // drawn on in every frame; it must outlive the App
    void useWindow(std::unique_ptr<Canvas> canvas);  // the same for what stands in for one
    void useImage(int width, int height);  // without a display; drawn when `the<Display>().draw()` is called
    void setHidden(bool hidden);           // a window that nobody can see is not drawn on
    bool ready() const;                    // there is something to draw on
    bool onWindow() const;
    Vec2 pixels() const;  // width and height of the target; 1280 x 720 while there is none

    void clear(Color color);
    // Maps units to the whole target: `center` lands in its middle, and `height` units fill it from bottom to
    // top. `fileUnit` is how large one unit of a picture's file appears in this view: 1 for widgets. A view
    // that zooms tells its `leastHeight`: pictures are made for that, and need not be made anew on the way.
    void setView(Vec2 center, float height, float fileUnit = 1 / Picture::unitsInWorld,
                 float leastHeight = 0);
    Box view() const;
    float fileUnit() const;

    // `place` turns a point of the picture, measured from its origin with y up in units of the view, into the
    // view. Without a size for the file's units, the view's holds.
    void picture(const Picture& picture, const Affine& place, const Look& look = {},
                 float unitsPerFileUnit = 0);
    // Stretched to a box, with corners of the picture (left, top, right, bottom in its units) kept as they
    // are. In a box that is too small for them they shrink, so that a low one ends in half circles.
    void sliced(const Picture& picture, const Box& box, const Affine& place, const Look& look,
                std::array<float, 4> corners);
    // Repeated from the lower left corner to fill a box.
    void tiled(const Picture& picture, const Box& box, const Affine& place, const Look& look,
               float unitsPerFileUnit = 0);
    // A flat or shaded shape: corners with their colours, in triangles. Its sides are sharp, so that shapes
    // can meet.
    struct Corner {
        Vec2 at;
        Color color;
    };
    void triangles(std::span<const Corner> corners);
    // With smooth sides. A round one without a length is a disc.
    void line(Vec2 from, Vec2 to, float width, Color start, Color end, bool round = false);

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
