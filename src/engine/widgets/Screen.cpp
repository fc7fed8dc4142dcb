#include "engine/widgets/Screen.h"

#include "engine/assets/Style.h"
#include "engine/draw/Painter.h"

#include <algorithm>

namespace engine {

void Screen::load() {
    _page = {the<Style>().number("page.width", 1280), the<Style>().number("page.height", 720)};
    follow();
}

void Screen::follow() {
    const Vec2 pixels = the<Painter>().pixels();
    if (pixels == _pixels || pixels.x < 1 || pixels.y < 1) return;  // a window that is put away has no size
    _pixels = pixels;
    _scale = std::min(pixels.x / _page.x, pixels.y / _page.y);
    resized.raise();
}

void Screen::setHidden(std::array<float, 4> pixels) {
    if (std::exchange(_hidden, pixels) != pixels) resized.raise();
}

Box Screen::safe() const {
    return {Vec2(_hidden[0], _hidden[3]) / _scale, (_pixels - Vec2(_hidden[2], _hidden[1])) / _scale};
}

Vec2 Screen::toPixels(Vec2 units) const {
    return {units.x * _scale, _pixels.y - units.y * _scale};
}

Vec2 Screen::toUnits(Vec2 pixels) const {
    return {pixels.x / _scale, (_pixels.y - pixels.y) / _scale};
}

}  // namespace engine
