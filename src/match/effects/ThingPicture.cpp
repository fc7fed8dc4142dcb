#include "match/effects/ThingPicture.h"

#include "engine/assets/Style.h"
#include "engine/draw/Drawn.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/Painter.h"
#include "engine/widgets/Rect.h"

#include <algorithm>
#include <limits>
#include <map>

namespace {

const Registered<ThingPicture> registered("ThingPicture");

struct Part {
    const Picture* picture = nullptr;
    Color color{};
    bool isEdged = true;
    Vec2 at{};
};
using Parts = std::vector<Part>;

// The pictures of a bare head, all of which count from the neck, as hats do; and what stands for a thing
// without a picture.
struct Stock {
    void load() {
        const auto get = [](const char* name) {
            return resources().get<Picture>(std::string("Pictures/Fighter/") + name);
        };
        head = get("plain/head"), face = get("face/joy"), pupil = get("face/pupil");
        wrapped = resources().get<Picture>("Pictures/Icons/gift");
        for (const Value& eye : the<Style>()["fighter"]["eyes_from_neck"].asList())
            eyes.push_back(Vec2(static_cast<float>(eye.asList()[0].asNumber()),
                                static_cast<float>(eye.asList()[1].asNumber())) *
                           Picture::unitsInWorld);
    }
    const Picture *head = nullptr, *face = nullptr, *pupil = nullptr, *wrapped = nullptr;
    std::vector<Vec2> eyes;
    std::map<const Picture*, Box> leaning;  // the room that they take, once it is known
};

Parts partsOf(const Picture& picture, Color skin) {
    const Stock& stock = the<Stock>();
    const bool isHat = picture.path().starts_with("Suit/");
    if (!isHat && &picture != stock.head) return {{&picture}};
    Parts parts{{stock.head, skin}, {stock.face, {}, false}};
    for (const Vec2 eye : stock.eyes) parts.push_back({stock.pupil, {}, false, eye});
    if (isHat) parts.push_back({&picture});
    std::erase_if(parts, [](const Part& part) { return !part.picture; });
    return parts;
}

constexpr float far = std::numeric_limits<float>::max();
constexpr Box nothing{{far, far}, {-far, -far}};

void widen(Box& box, Vec2 to) {
    box.min = {std::min(box.min.x, to.x), std::min(box.min.y, to.y)};
    box.max = {std::max(box.max.x, to.x), std::max(box.max.y, to.y)};
}

Box around(const Parts& parts) {
    Box all = nothing;
    for (const Part& part : parts) {
        const Vec2 size = part.picture->size(), origin = part.picture->origin();
        const Vec2 low = part.at + Vec2(-origin.x, origin.y - size.y);
        widen(all, low);
        widen(all, low + size);
    }
    return all;
}

// Around what a leaning picture paints: the empty corners of its box would keep it small.
Box aroundPaint(const Picture& picture, const Affine& turned) {
    const auto [known, isNew] = the<Stock>().leaning.try_emplace(&picture, nothing);
    if (!isNew) return known->second;
    const Picture::Pixels rough = picture.pixels(0.25f);
    const OwnedSurface surface(rough.surface);
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x) {
            if (static_cast<const uint8_t*>(surface->pixels)[y * surface->pitch + x * 4 + 3] == 0) continue;
            const Vec2 at = Vec2(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f) - rough.origin;
            widen(known->second, turned * (Vec2(at.x, -at.y) / rough.scale));
        }
    return known->second;
}

std::optional<Affine> lean(const Picture& picture) {
    const Style& style = the<Style>();
    const Vec2 size = picture.size();
    const bool isWeapon = picture.path().starts_with("Pictures/Weapons/");
    if (!isWeapon || size.x < size.y * style.number("things.long", 2)) return {};
    const float degrees = style.number("things.lean");
    return Affine{Vec2(1, 0).rotated(degrees), Vec2(0, 1).rotated(degrees), {}};
}

}  // namespace

void ThingPicture::describe(Fields& f) {
    Graphic::describe(f);
    f("picture", picture)("edge", edge)("skin", skin);
}

void ThingPicture::draw(Painter& painter, const Affine& place, const View& view) {
    const Picture* const seen = picture ? picture : the<Stock>().wrapped;
    if (!seen) return;
    const Parts parts = partsOf(*seen, skin);
    const std::optional<Affine> turned = lean(*seen);
    const Box room = Rect::boxOf(object()), box = turned ? aroundPaint(*seen, *turned) : around(parts);
    const float scale = std::min(room.size().x / box.size().x, room.size().y / box.size().y);
    if (!(scale > 0)) return;
    const Affine fitted = place * Affine{{scale, 0}, {0, scale}, room.center() - box.center() * scale} *
                          turned.value_or(Affine());
    const auto paint = [&](const Part& part, Look look) {
        look.grey = grey;
        look.tint.a *= view.alpha * color.a;
        painter.picture(*part.picture, fitted * Affine{{1, 0}, {0, 1}, part.at}, look);
    };
    for (const Part& part : parts)
        if (edge > 0 && part.isEdged) paint(part, {.tint = paperEdge(1), .edge = edge / scale});
    for (const Part& part : parts) paint(part, {.tint = part.color * color.withAlpha(1)});
}
