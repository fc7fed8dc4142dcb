#include "engine/draw/Line.h"

#include "engine/assets/Style.h"

namespace engine {

namespace {
const Registered<Line> registered("Line");
}

void Line::describe(Fields& f) {
    Drawn::describe(f);
    f("start", start)("end", end)("startColor", startColor)("endColor", endColor)("width", width);
    f("round", round)("edge", edge);
}

void Line::drawEdge(Painter& painter) {
    if (edge > 0) paint(painter, width + 2 * edge, paperEdge(startColor.a), paperEdge(endColor.a));
}

void Line::draw(Painter& painter) {
    paint(painter, width, startColor, endColor);
}

void Line::paint(Painter& painter, float wide, Color from, Color to) {
    const Vec2 way = Vec2(end) - Vec2(start);
    const Affine shown = _smooth({way, {-way.y, way.x}, Vec2(start)});
    painter.line(shown.origin, shown.origin + shown.right, wide, from, to, round);
}

}  // namespace engine
