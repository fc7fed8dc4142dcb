#include "engine/draw/Painter.h"

#include "engine/base/Log.h"
#include "engine/draw/Display.h"
#include "engine/draw/PainterState.h"

#include <SDL2/SDL_image.h>

#include <algorithm>

namespace engine {

namespace {

constexpr Vec2 withoutTarget(1280, 720);

// How many times larger things get, along the side that grows most.
float growth(const Affine& place) {
    return std::max(place.right.length(), place.up.length());
}

// Mirrors what fills a box within it, and turns y down as textures have it.
Affine within(const Box& box, const Look& look) {
    const Vec2 sum = box.min + box.max;
    return {{look.flipX ? -1.0f : 1.0f, 0},
            {0, look.flipY ? 1.0f : -1.0f},
            {look.flipX ? sum.x : 0, look.flipY ? sum.y : 0}};
}

// From pixels of a texture, y down, to units of the view.
Affine fromTexture(float pixel, const Look& look) {
    return {{look.flipX ? -pixel : pixel, 0}, {0, look.flipY ? pixel : -pixel}, {}};
}

// The upright box around all that `place` puts on the canvas.
Box seenThrough(const Affine& place, const Canvas& canvas) {
    const Affine back = place.inverse();
    const Vec2 half = Vec2(static_cast<float>(canvas.width()), static_cast<float>(canvas.height())) / 2;
    const Vec2 reach(std::abs(back.right.x) * half.x + std::abs(back.up.x) * half.y,
                     std::abs(back.right.y) * half.x + std::abs(back.up.y) * half.y);
    return {back * half - reach, back * half + reach};
}

// Where a stretched picture is cut along one side, in its texture and in the view.
struct Cuts {
    std::array<float, 4> from, to;
};
// The outermost pieces take in what the texture has around the picture's box, where the edge fades out.
Cuts cut(float pixels, float before, float after, float firstCorner, float lastCorner, float scale,
         float start, float end, float unit) {
    const float pixel = unit / scale;
    return {
        {0, before + firstCorner * scale, pixels - after - lastCorner * scale, pixels},
        {start - before * pixel, start + firstCorner * unit, end - lastCorner * unit, end + after * pixel}};
}

// A slice of a disc around a direction. Its rim fades out between the two radii.
void addArc(std::vector<Painter::Corner>& corners, Vec2 center, Vec2 towards, float degrees, float inner,
            float outer, Color color) {
    const int sides = std::clamp(static_cast<int>(degrees / 90 * std::sqrt(outer / (outer - inner))), 4, 180);
    const Vec2 start = towards.rotated(-degrees / 2);
    const auto at = [&](int side, float far) {
        return center + start.rotated(degrees * static_cast<float>(side) / static_cast<float>(sides)) * far;
    };
    for (int i = 0; i < sides; ++i) {
        const Painter::Corner a{at(i, inner), color}, b{at(i + 1, inner), color};
        const Painter::Corner c{at(i + 1, outer), color.withAlpha(0)}, d{at(i, outer), color.withAlpha(0)};
        corners.insert(corners.end(), {{center, color}, a, b, a, c, b, a, d, c});
    }
}

}  // namespace

Painter::Painter() : _state(std::make_unique<State>()) {}
Painter::~Painter() = default;

void Painter::State::use(std::unique_ptr<Canvas> next, bool window) {
    textures.reset();
    canvas = std::move(next);
    textures = std::make_unique<TextureCache>(*canvas, window);
    onWindow = window;
}

void Painter::useWindow(SDL_Window* window) {
    useWindow(makeWindowCanvas(window));
}

void Painter::useWindow(std::unique_ptr<Canvas> canvas) {
    _state->use(std::move(canvas), true);
    if (std::exchange(_state->inFrame, true)) return;
    App::current().at(Stage::draw, [this] {
        if (onWindow() && !_state->hidden) the<Display>().draw();
    });
}

void Painter::useImage(int width, int height) {
    _state->use(makeMemoryCanvas(width, height), false);
}

void Painter::setHidden(bool hidden) {
    _state->hidden = hidden;
}

bool Painter::ready() const {
    return _state->canvas != nullptr;
}

bool Painter::onWindow() const {
    return _state->onWindow;
}

Vec2 Painter::pixels() const {
    const Canvas* c = _state->canvas.get();
    return c ? Vec2(static_cast<float>(c->width()), static_cast<float>(c->height())) /
                   static_cast<float>(c->samples())
             : withoutTarget;
}

void Painter::clear(Color color) {
    if (!ready()) return;
    _state->canvas->begin();
    _state->textures->tidy();
    _state->clips.clear();
    _state->canvas->clip(nullptr);
    _state->canvas->clear(color);
}

// ---- the view

void Painter::setView(Vec2 center, float height, float fileUnit, float leastHeight) {
    _state->center = center;
    _state->height = height;
    _state->fileUnit = fileUnit;
    const float samples = ready() ? static_cast<float>(_state->canvas->samples()) : 1;
    const Vec2 middle = pixels() * samples / 2;
    const float scale = middle.y * 2 / height;
    _state->toCanvas = {{scale, 0}, {0, -scale}, middle - Vec2(center.x, -center.y) * scale};
    if (!ready()) return;
    const float closer = leastHeight > 0 ? std::max(1.0f, height / leastHeight) : 1;
    _state->textures->sight = {scale * closer * fileUnit, closer, leastHeight > 0};
}

Box Painter::view() const {
    const Vec2 half = Vec2(pixels().x / pixels().y, 1) * (_state->height / 2);
    return {_state->center - half, _state->center + half};
}

float Painter::fileUnit() const {
    return _state->fileUnit;
}

// ---- pictures

void Painter::picture(const Picture& picture, const Affine& place, const Look& look, float unit) {
    if (!ready() || look.tint.a <= 0) return;
    if (unit <= 0) unit = _state->fileUnit;
    const Affine whole = _state->toCanvas * place;
    const TextureCache::Entry* made =
        _state->textures->picture(picture, growth(whole) * unit, look.edge / unit, look.grey);
    if (!made) return;
    const TextureCache::Entry& t = *made;
    const Vec2 size(static_cast<float>(t.texture->width), static_cast<float>(t.texture->height));
    _state->canvas->piece(*t.texture, {{}, size}, {-t.origin, size - t.origin},
                          whole * fromTexture(unit / t.scale, look), look.tint);
}

void Painter::sliced(const Picture& picture, const Box& given, const Affine& at, const Look& look,
                     std::array<float, 4> corners) {
    if (!ready() || look.tint.a <= 0) return;
    // An object that is stretched makes its box longer; the corners stay round.
    const Vec2 stretch(at.right.length(), at.up.length());
    const float even = std::max(stretch.x, stretch.y);
    if (stretch.x <= 0 || stretch.y <= 0) return;
    const Affine place{at.right * (even / stretch.x), at.up * (even / stretch.y), at.origin};
    const auto stretched = [&](Vec2 p) { return Vec2(p.x * stretch.x, p.y * stretch.y) / even; };
    const Box box{stretched(given.min), stretched(given.max)};

    const Vec2 room = box.size() / _state->fileUnit;
    const float shrink =
        std::min({1.0f, room.x / (corners[0] + corners[2]), room.y / (corners[1] + corners[3])});
    if (!(shrink > 0)) return;
    const float unit = _state->fileUnit * shrink;
    const Affine whole = _state->toCanvas * place;
    const TextureCache::Entry* made =
        _state->textures->picture(picture, growth(whole) * unit, look.edge / unit, look.grey);
    if (!made) return;
    const TextureCache::Entry& t = *made;

    const Vec2 size(static_cast<float>(t.texture->width), static_cast<float>(t.texture->height));
    const Vec2 before = t.origin - picture.origin() * t.scale;
    const Vec2 after = size - before - picture.size() * t.scale;
    const Cuts x =
        cut(size.x, before.x, after.x, corners[0], corners[2], t.scale, box.min.x, box.max.x, unit);
    const Cuts y =
        cut(size.y, before.y, after.y, corners[1], corners[3], t.scale, -box.max.y, -box.min.y, unit);
    const Affine boxed = whole * within(box, look);
    for (size_t j = 0; j < 3; ++j)
        for (size_t i = 0; i < 3; ++i)
            _state->canvas->piece(*t.texture, {{x.from[i], y.from[j]}, {x.from[i + 1], y.from[j + 1]}},
                                  {{x.to[i], y.to[j]}, {x.to[i + 1], y.to[j + 1]}}, boxed, look.tint);
}

void Painter::tiled(const Picture& picture, const Box& box, const Affine& place, const Look& look,
                    float unit) {
    if (!ready() || look.tint.a <= 0) return;
    if (unit <= 0) unit = _state->fileUnit;
    const Affine whole = _state->toCanvas * place;
    if (std::abs(whole.area()) < 1e-6f) return;
    const TextureCache::Entry* made = _state->textures->picture(picture, growth(whole) * unit, 0, look.grey);
    if (!made) return;
    const TextureCache::Entry& t = *made;
    const Vec2 corner = t.origin - picture.origin() * t.scale, tile = picture.size() * unit;
    const float pixels = t.scale / unit;
    const Affine boxed = whole * within(box, look);
    const Box own = seenThrough(boxed, *_state->canvas);  // y down
    const Box seen = box.cut({{own.min.x, -own.max.y}, {own.max.x, -own.min.y}});
    if (seen.size().x <= 0 || seen.size().y <= 0) return;
    const Vec2 skipped(std::floor((seen.min.x - box.min.x) / tile.x),
                       std::floor((seen.min.y - box.min.y) / tile.y));
    for (float y = box.min.y + skipped.y * tile.y; y < seen.max.y - 1e-4f; y += tile.y)
        for (float x = box.min.x + skipped.x * tile.x; x < seen.max.x - 1e-4f; x += tile.x) {
            const Vec2 size(std::min(tile.x, box.max.x - x), std::min(tile.y, box.max.y - y));
            const Box from{corner + Vec2(0, tile.y - size.y) * pixels,
                           corner + Vec2(size.x, tile.y) * pixels};
            _state->canvas->piece(*t.texture, from, {{x, -y - size.y}, {x + size.x, -y}}, boxed, look.tint);
        }
}

// ---- shapes

void Painter::triangles(std::span<const Corner> corners) {
    if (!ready()) return;
    std::vector<Corner>& moved = _state->corners;
    moved.assign(corners.begin(), corners.end());
    for (Corner& c : moved) c.at = _state->toCanvas * c.at;
    _state->canvas->triangles(moved);
}

void Painter::line(Vec2 from, Vec2 to, float width, Color start, Color end, bool round) {
    const float length = distance(from, to), pixel = 1 / _state->toCanvas.right.x;
    if (width <= 0 || (length <= 0 && !round)) return;
    const Vec2 along = length > 0 ? (to - from) / length : Vec2(1, 0), aside(-along.y, along.x);
    const float fade = pixel / 2, inner = std::max(0.0f, width / 2 - fade), outer = width / 2 + fade;
    // What is thinner than a pixel is paler instead.
    const float strength = std::min(1.0f, width / pixel);
    start.a *= strength;
    end.a *= strength;

    std::vector<Corner> corners;
    const auto corner = [&](float at, float side, bool clear) {
        const Color color = mix(start, end, length > 0 ? std::clamp(at / length, 0.0f, 1.0f) : 0);
        return Corner{from + along * at + aside * side, clear ? color.withAlpha(0) : color};
    };
    const float middle = length / 2;
    const std::array<float, 4> sides{-outer, -inner, inner, outer};
    const std::array<float, 4> ends =
        round ? std::array{0.0f, 0.0f, length, length}
              : std::array{-fade, std::min(fade, middle), std::max(length - fade, middle), length + fade};
    for (size_t x = 0; x < 3; ++x)
        for (size_t y = 0; y < 3; ++y) {
            const auto at = [&](size_t i, size_t j) {
                return corner(ends[i], sides[j], j == 0 || j == 3 || (!round && (i == 0 || i == 3)));
            };
            const Corner a = at(x, y), b = at(x + 1, y), c = at(x + 1, y + 1), d = at(x, y + 1);
            if (ends[x] < ends[x + 1]) corners.insert(corners.end(), {a, b, c, a, c, d});
        }
    if (round) {
        addArc(corners, from, -along, 180, inner, outer, start);
        addArc(corners, to, along, 180, inner, outer, end);
    }
    triangles(corners);
}

// ---- clipping

void Painter::pushClip(const Box& box) {
    if (!ready()) return;
    const Vec2 a = _state->toCanvas * box.min, b = _state->toCanvas * box.max;
    Box clip{{a.x, b.y}, {b.x, a.y}};
    if (!_state->clips.empty()) {
        const Box& outer = _state->clips.back();
        clip.min = {std::max(clip.min.x, outer.min.x), std::max(clip.min.y, outer.min.y)};
        clip.max = {std::max(clip.min.x, std::min(clip.max.x, outer.max.x)),
                    std::max(clip.min.y, std::min(clip.max.y, outer.max.y))};
    }
    _state->clips.push_back(clip);
    _state->canvas->clip(&clip);
}

void Painter::popClip() {
    if (!ready() || _state->clips.empty()) return;
    _state->clips.pop_back();
    _state->canvas->clip(_state->clips.empty() ? nullptr : &_state->clips.back());
}

// ---- the result

void Painter::present() {
    if (ready()) _state->canvas->present();
}

SDL_Surface* Painter::copy() {
    return ready() ? _state->canvas->copy() : nullptr;
}

bool Painter::save(const std::string& pngFile) {
    const OwnedSurface shown(copy());
    if (shown && IMG_SavePNG(shown.get(), pngFile.c_str()) == 0) return true;
    logError("no picture could be written to {}: {}", pngFile, shown ? IMG_GetError() : "nothing was drawn");
    return false;
}

}  // namespace engine
