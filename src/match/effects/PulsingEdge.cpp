#include "match/effects/PulsingEdge.h"

#include "engine/draw/Sprite.h"

#include <numbers>

namespace {
const Registered<PulsingEdge> registered("PulsingEdge");
constexpr float beat = 0.5f;  // seconds
}  // namespace

void PulsingEdge::describe(Fields& f) {
    Drawn::describe(f);
    f("color", _color)("peak", _peak)("width", _width);
}

void PulsingEdge::drawEdge(Painter& painter) {
    if (!object().parent()) return;
    const auto swing = static_cast<float>(std::sin(the<Clock>().seconds() / beat * 2 * std::numbers::pi));
    const Color color = mix(_color, _peak, 0.5f + swing / 2);
    for (const Sprite* sprite : object().parent()->allBelow<Sprite>())
        if (sprite->counts() && sprite->edge > 0) sprite->drawShape(painter, color, _width);
}
