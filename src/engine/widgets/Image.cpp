#include "engine/widgets/Image.h"

#include "engine/assets/Style.h"
#include "engine/draw/Painter.h"
#include "engine/widgets/Rect.h"

#include <algorithm>

namespace engine {

namespace {

const Registered<Image> registered("Image");

Image::Fit fitOf(const Picture& picture) {
    const std::string& path = picture.path();
    const std::string name = path.substr(path.rfind('/') + 1);
    return the<Style>()["slices"][name].isList() ? Image::Fit::sliced : Image::Fit::inside;
}

Color colorOf(std::string_view name) {
    const Color* color = the<Style>().color(name);
    return color ? *color : Color();
}

// The part of a box that shows, from one side.
Box filled(Box box, float fill, Image::From from) {
    const Vec2 gone = box.size() * (1 - fill);
    switch (from) {
        case Image::From::left: box.max.x -= gone.x; break;
        case Image::From::right: box.min.x += gone.x; break;
        case Image::From::bottom: box.max.y -= gone.y; break;
        case Image::From::top: box.min.y += gone.y; break;
    }
    return box;
}

}  // namespace

void Image::describe(Fields& f) {
    Graphic::describe(f);
    f("picture", picture)("pressed", pressed)("fit", fit)("fill", fill)("fillFrom", fillFrom)("edge", edge);
    f("shadow", shadow);
}

void Image::draw(Painter& painter, const Affine& sunk, const View& view) {
    if (fill <= 0) return;
    const Style& style = the<Style>();
    Affine place = sunk;
    Look look{.tint = color, .grey = grey};
    if (pressed) {  // the face of a control
        place.origin = place.origin - view.shift;
        if (view.isOff()) look.tint = colorOf(style["controls.off"].asText());
    }
    look.tint.a *= view.alpha;
    if (!picture) return flat(painter, place, look.tint);
    const bool held = pressed && view.isHeld();
    if (edge > 0 && !held && !view.isOff()) {
        Look rim = look;
        rim.edge = edge;
        if (shadow > 0) {
            Affine below = place;
            below.origin.y -= shadow;
            rim.tint = colorOf("ink").withAlpha(style.number("space.shadow_alpha") * look.tint.a);
            paint(painter, below, *picture, rim);
        }
        rim.tint = colorOf("paper").withAlpha(look.tint.a);
        paint(painter, place, *picture, rim);
    }
    paint(painter, place, held ? *pressed : *picture, look);
}

void Image::flat(Painter& painter, const Affine& place, Color tint) const {
    const Box box = filled(Rect::boxOf(object()), std::min(fill, 1.0f), fillFrom);
    const Painter::Corner a{place * box.min, tint}, b{place * Vec2(box.max.x, box.min.y), tint},
        c{place * box.max, tint}, d{place * Vec2(box.min.x, box.max.y), tint};
    painter.triangles(std::array{a, b, c, a, c, d});
}

void Image::paint(Painter& painter, const Affine& place, const Picture& what, const Look& look) const {
    const Box room = Rect::boxOf(object());
    const float part = std::min(fill, 1.0f);
    const Fit how = fit.value_or(fitOf(what));
    if (how == Fit::sliced) {
        // A bar that is nearly empty still has its round ends.
        const bool across = fillFrom == From::left || fillFrom == From::right;
        const float length = across ? room.size().x : room.size().y,
                    round = std::min(room.size().x, room.size().y);
        const float least = length > 0 ? round / length : 0;
        return painter.sliced(what, filled(room, part < 1 ? std::max(part, least) : 1, fillFrom), place, look,
                              what.corners());
    }
    const bool cut = part < 1 || how == Fit::cover;
    if (cut) {
        const Box seen = filled(room, part, fillFrom);
        painter.pushClip({place * seen.min, place * seen.max});
    }
    if (how == Fit::tiled) painter.tiled(what, room, place, look);
    else {
        Vec2 scale(room.size().x / what.size().x, room.size().y / what.size().y);
        if (how == Fit::inside) scale.x = scale.y = std::min(scale.x, scale.y);
        if (how == Fit::cover) scale.x = scale.y = std::max(scale.x, scale.y);
        const Vec2 fromCorner(what.origin().x * scale.x, (what.size().y - what.origin().y) * scale.y);
        const Vec2 corner = room.center() - Vec2(what.size().x * scale.x, what.size().y * scale.y) / 2;
        painter.picture(what, place * Affine{{scale.x, 0}, {0, scale.y}, corner + fromCorner}, look);
    }
    if (cut) painter.popClip();
}

}  // namespace engine
