#pragma once
#include "engine/base/Box.h"
#include "engine/base/Event.h"

#include <array>

namespace engine {

// The screen in the units that widgets, touches and pages are measured in: from the lower left corner, y up. A page of the
// style sheet's size always fits; a screen of another shape shows more on one side. Places in a canvas are the same units
// from the same corner, so an object can be put at a touch as it is.
class Screen {
public:
    void load();

    Vec2 size() const { return _pixels / _scale; }
    Box box() const { return {{}, size()}; }
    Box safe() const { return _safe; }      // without what a notch or round corners hide
    float scale() const { return _scale; }  // pixels in a unit

    Vec2 toPixels(Vec2 units) const;  // from the top left corner, y down
    Vec2 toUnits(Vec2 pixels) const;

    // Whoever owns the window, or the picture that stands for it, tells its size in pixels; `hidden` is what can't be seen
    // at its edges: left, top, right, bottom.
    void resize(Vec2 pixels, std::array<float, 4> hidden = {});
    Event<> resized;

private:
    Vec2 _pixels, _page;
    float _scale = 1;
    Box _safe;
};

}  // namespace engine
