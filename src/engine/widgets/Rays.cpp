#include "engine/widgets/Rays.h"

#include "engine/draw/Painter.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"

namespace engine {

namespace {
const Registered<Rays> registered("Rays");
}

void Rays::describe(Fields& f) {
    Graphic::describe(f);
    f("count", count)("width", width);
}

void Rays::draw(Painter& painter, const Affine& place, const View& view) {
    const Box room = Rect::boxOf(object());
    const float radius = std::min(room.size().x, room.size().y) / 2, pixel = 1 / the<Screen>().scale();
    const Color clear = color.withAlpha(0);
    const Painter::Corner middle{place * room.center(), color.withAlpha(color.a * view.alpha)};
    std::vector<Painter::Corner> corners;
    for (int i = 0; i < count; ++i) {
        const float towards = 360 * static_cast<float>(i) / static_cast<float>(count);
        corners.push_back(middle);
        for (const float side : {-0.5f, 0.5f})
            corners.push_back(
                {place * (room.center() + Vec2(radius, 0).rotated(towards + side * width)), clear});
        // Each side fades out within a pixel.
        const size_t first = corners.size() - 2;
        for (const size_t side : {0, 1}) {
            const Painter::Corner end = corners[first + side];
            const Vec2 aside = (end.at - middle.at).normalized().rotated(side ? 90 : -90) * pixel;
            const Painter::Corner beside{middle.at + aside, clear};
            corners.insert(corners.end(), {middle, end, beside});
        }
    }
    painter.triangles(corners);
}

}  // namespace engine
