#include "engine/draw/Backdrop.h"

#include "engine/assets/Style.h"
#include "engine/draw/Camera.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<Backdrop> registered("Backdrop");
constexpr float foot = 8;  // units above a picture's lower side; what is there goes on below it
constexpr float seam = 4;  // units by which a picture and its mirror image overlap
}  // namespace

void Backdrop::describe(Fields& f) {
    Drawn::describe(f);
    f("picture", picture)("color", color)("distance", distance)("eyeLevel", eyeLevel);
}

void Backdrop::draw(Painter& painter) {
    if (!picture) return;
    const Camera* camera = Camera::ofScene();
    if (!camera) return paint(painter, painter.view());
    camera->aim(painter, distance);
    paint(painter, camera->framed());
    camera->aim(painter);
}

void Backdrop::paint(Painter& painter, const Box& view) const {
    const Value::List& usual = the<Style>()["world.view_units"].asList();
    const auto usualWidth = static_cast<float>(usual.at(0).asNumber());
    const auto usualHeight = static_cast<float>(usual.at(1).asNumber());
    const Vec2 seen = view.size();
    const float wider = std::max(1.0f, seen.x / seen.y * usualHeight / usualWidth);
    const float zoom = std::pow(seen.y / usualHeight, distance);

    const Vec2 moving = object().position2(), still = view.center() - Vec2(0, eyeLevel * zoom);
    const Vec2 stand = mix(moving, still, distance);

    // From here on in the scene's own size of the picture, with `stand` at 0,0.
    const float unit = painter.fileUnit();
    const float scale = zoom * wider / the<Style>().number("world.px_per_unit", 48) / unit;
    const float width = picture->size().x * unit, apart = width - seam * unit;
    const float below = std::max(0.0f, (stand.y - view.min.y) / scale) + foot * unit;
    const float height = picture->size().y * unit;
    const bool reachesTop = stand.y + (height + foot * unit) * scale >= view.max.y;
    const float above = reachesTop ? std::max(0.0f, (painter.view().max.y - stand.y) / scale - height) : 0;
    const auto copyAt = [&](float x) { return static_cast<int>(std::lround((x - stand.x) / scale / apart)); };
    for (int i = copyAt(view.min.x); i <= copyAt(view.max.x); ++i) {
        const float middle = static_cast<float>(i) * apart;
        const Box box{{middle - width / 2, -below}, {middle + width / 2, height}};
        const Affine place{{scale, 0}, {0, scale}, stand};
        const Look look{.tint = color, .flipX = i % 2 != 0};
        if (above > foot * unit) goOnUpwards(painter, box, above, place, look);
        painter.sliced(*picture, box, place, look, {0, picture->size().y - foot, 0, foot - 2});
    }
}

// Its uppermost rows, drawn out. They begin a little within the box, so that no seam shows.
void Backdrop::goOnUpwards(Painter& painter, Box box, float by, const Affine& place, const Look& look) const {
    const float unit = painter.fileUnit();
    const Vec2 from = place * Vec2(box.min.x, box.max.y - seam * unit);
    box.min.y = box.max.y - picture->size().y * unit;
    box.max.y += by + foot * unit;
    painter.pushClip({from, place * box.max});
    painter.sliced(*picture, box, place, look, {0, 2, 0, picture->size().y - seam});
    painter.popClip();
}

}  // namespace engine
