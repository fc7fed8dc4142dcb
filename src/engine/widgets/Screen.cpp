#include "engine/widgets/Screen.h"

#include "engine/assets/Style.h"

#include <algorithm>

namespace engine {

void Screen::load() {
    _page = {the<Style>().number("page.width", 1280), the<Style>().number("page.height", 720)};
    resize(_page);
}

void Screen::resize(Vec2 pixels, std::array<float, 4> hidden) {
    if (pixels.x < 1 || pixels.y < 1) return;  // a window that is put away
    const float scale = std::min(pixels.x / _page.x, pixels.y / _page.y);
    const Box safe{Vec2(hidden[0], hidden[3]) / scale, (pixels - Vec2(hidden[2], hidden[1])) / scale};
    if (pixels == _pixels && safe == _safe) return;
    _pixels = pixels;
    _scale = scale;
    _safe = safe;
    resized.raise();
}

Vec2 Screen::toPixels(Vec2 units) const {
    return {units.x * _scale, _pixels.y - units.y * _scale};
}

Vec2 Screen::toUnits(Vec2 pixels) const {
    return {pixels.x / _scale, (_pixels.y - pixels.y) / _scale};
}

}  // namespace engine
