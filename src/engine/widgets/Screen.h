#pragma once
#include "engine/base/Box.h"
#include "engine/base/Event.h"

#include <array>

namespace engine {

// The screen in the units that widgets, touches and pages are measured in: from the lower left corner, y up.
// A page of the style sheet's size always fits; a screen of another shape shows more on one side. Places in a
// canvas are the same units from the same corner, so an object can be put at a touch as it is.
class Screen {
public:
    void load();

    Vec2 size() const { return _pixels / _scale; }
    Box box() const { return {{}, size()}; }
    Box safe() const;                       // without what a notch or round corners hide
    float scale() const { return _scale; }  // pixels in a unit

    // Pixels count from the top left corner, y down, as a Camera has them too.
    Vec2 toPixels(Vec2 units) const;
    Vec2 toUnits(Vec2 pixels) const;

    // Takes over the size of what is painted on, and places the widgets anew. Each frame does it by itself.
    void follow();
    // What can't be seen at the edges, in pixels: left, top, right, bottom.
    void setHidden(std::array<float, 4> pixels);
    Event<> resized;

private:
    Vec2 _pixels, _page;
    float _scale = 1;
    std::array<float, 4> _hidden{};
};

}  // namespace engine
