#include "engine/draw/WorldText.h"

namespace engine {

namespace {
const Registered<WorldText> registered("WorldText");
}

void WorldText::describe(Fields& f) {
    Drawn::describe(f);
    f("text", text)("size", size)("color", color)("outline", outline)("outlineColor", outlineColor);
}

void WorldText::draw(Painter& painter) {
    if (text.empty()) return;
    TextLook look{.size = size,
                  .color = color,
                  .outline = outline,
                  .outlineColor = outlineColor,
                  .align = Align::center};
    const Vec2 half = the<Writing>().measure(text, look) / 2;
    Affine place = this->place();
    if (place.area() < 0) place.right = -place.right;
    the<Writing>().write(painter, text, look, {-half, half}, place);
}

}  // namespace engine
