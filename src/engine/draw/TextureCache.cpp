#include "engine/draw/TextureCache.h"

#include "engine/draw/Newcomers.h"
#include "engine/draw/UnseenPictures.h"

#include <algorithm>
#include <numbers>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace engine {

namespace {

constexpr size_t screensToKeep = 7;        // so many times the canvas's pixels
constexpr size_t leastToKeep = 48 << 20;   // bytes
constexpr size_t large = 256 << 10;        // bytes
constexpr size_t takenInAFrame = 1 << 20;  // bytes, from the easel
constexpr long lately = 90;                // frames
constexpr float largest = 4096;            // pixels along a side, which every graphics card takes
constexpr float smallest = 8;              // below this a picture is shrunk as it is
constexpr float step = std::numbers::sqrt2_v<float>;
constexpr float nearly = 0.99f;  // of the wanted size is sharp enough
// Pixels that a frame paints itself of a picture that it sees for the first time: a fight has less time than
// a page that opens.
constexpr float atOnceInZoom = 40 * 40, atOnce = 512 * 512;
constexpr float roughest = 0.25f;  // of the wanted scale, for a sketch of scenery: that takes longer to come
constexpr float sketchedAhead = 64 * 64;  // pixels
constexpr int sketchesInAFrame = 8;

size_t bytesOf(const Texture& t) {
    return static_cast<size_t>(t.width) * static_cast<size_t>(t.height) * 4;
}

void multiplyByOpacity(SDL_Surface& s, bool grey) {
    for (int y = 0; y < s.h; ++y) {
        uint8_t* p = static_cast<uint8_t*>(s.pixels) + y * s.pitch;
        for (int x = 0; x < s.w; ++x, p += 4) {
            if (grey) p[0] = p[1] = p[2] = static_cast<uint8_t>((p[0] * 77 + p[1] * 151 + p[2] * 28) >> 8);
            if (p[3] == 255) continue;
            for (int c = 0; c < 3; ++c) p[c] = static_cast<uint8_t>((p[c] * p[3] + 127) / 255);
        }
    }
}

// Left to itself, the C library takes ever larger blocks from its heaps once it has seen one freed. The
// scenery of maps that are over then leaves holes there which the process keeps, 60 MB or more as the easel
// happens to run. With a fixed limit they go back to the system.
void keepLargeBlocksApart() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    // Or each word that is set gets its scratch memory from the system anew.
    mallopt(M_TRIM_THRESHOLD, 8 << 20);
#endif
}

float pixelsOf(const Picture& picture, float scale) {
    return picture.size().x * picture.size().y * scale * scale;
}

}  // namespace

// Pixels that are ready to become a texture.
struct TextureCache::Painted {
    Painted(const Picture::Pixels& pixels, float asked, bool grey)
        : surface(pixels.surface, FreeSurface()), origin(pixels.origin), scale(pixels.scale), asked(asked) {
        multiplyByOpacity(*surface, grey);
    }
    std::shared_ptr<SDL_Surface> surface;
    Vec2 origin;
    float scale, asked;
};

TextureCache::TextureCache(Canvas& canvas, bool forWindow)
    : _canvas(canvas), _easel(forWindow ? std::make_unique<Easel>() : nullptr) {
    if (forWindow) keepLargeBlocksApart();
}

// ---- which size

// How many times too large a texture may be. Beyond 2, pixels would be left out.
float TextureCache::loosest() const {
    return sight.zooms ? 1.9f : step / nearly;
}

float TextureCache::scaleToMake(const Sizes& sizes, float scale, float natural) const {
    float made = scale * sight.closer;
    if (!sizes.all.empty())
        made = natural * std::pow(step, std::ceil(std::log(made * nearly / natural) / std::log(step)));
    while (made > scale * loosest()) made /= step;
    return std::max(made, scale * nearly);
}

TextureCache::Entry* TextureCache::fitting(Sizes& sizes, float scale) {
    Entry* best = nullptr;
    for (Entry& e : sizes.all)
        if (e.asked >= scale * nearly && e.asked <= scale * loosest() && (!best || e.asked < best->asked))
            best = &e;
    if (best) best->used = _frame;
    return best;
}

TextureCache::Entry& TextureCache::nearest(Sizes& sizes, float scale) {
    const auto off = [&](const Entry& e) { return std::max(e.asked / scale, scale / e.asked); };
    Entry& best = *std::ranges::min_element(sizes.all, {}, off);
    best.used = _frame;
    return best;
}

// ---- making them

TextureCache::Entry& TextureCache::keep(Sizes& sizes, const Painted& p) {
    Entry& made =
        sizes.all.emplace_back(Entry{_canvas.texture(*p.surface), p.origin, p.scale, p.asked, _frame});
    _bytes += bytesOf(*made.texture);
    return made;
}

void TextureCache::order(Sizes& sizes, Make make, float scale, bool grey, bool urgent) {
    sizes.ordered = true;
    const auto paint = [this, &sizes, make = std::move(make), scale, grey]() -> Easel::Delivery {
        return [this, &sizes, painted = Painted(make(scale), scale, grey)] {
            sizes.ordered = false;
            keep(sizes, painted);
        };
    };
    _easel->order(paint, urgent);
}

bool TextureCache::mayBeLate(const Sizes& sizes) const {
    return isInFight() && (sizes.ordered || the<Newcomers>().haveTheTurn());
}

const TextureCache::Entry* TextureCache::picture(const Picture& picture, float scale, float edge, bool grey) {
    const float longer = std::max(picture.size().x, picture.size().y);
    scale = std::clamp(scale, smallest / longer, largest / longer);
    Sizes& sizes = _pictures[{&picture, static_cast<int>(std::lround(edge * 16)), grey}];
    _zoomed |= sight.zooms;
    if (const Entry* known = fitting(sizes, scale)) return known;

    const auto paint = [&](float at) { return &keep(sizes, {picture.pixels(at, edge), at, grey}); };
    const float wanted = std::min(scaleToMake(sizes, scale, sight.natural), largest / longer);
    const float affordable = std::sqrt((sight.zooms ? atOnceInZoom : atOnce) / pixelsOf(picture, 1));
    const bool isSmall = pixelsOf(picture, wanted) < atOnce;
    const bool canWait =
        !sizes.all.empty() || (sight.zooms ? edge > 0 || sizes.sketch.texture : isSmall && mayBeLate(sizes));
    if (!_easel || (!canWait && wanted <= affordable)) return paint(wanted);
    // With a copy of the picture: the easel may still be at it when the game ends.
    if (!sizes.ordered)
        order(sizes, [picture, edge](float at) { return picture.pixels(at, edge); }, wanted, grey, isSmall);
    if (!sizes.all.empty()) return &nearest(sizes, scale);
    if (canWait) return sizes.sketch.texture ? &sizes.sketch : nullptr;
    return paint(pixelsOf(picture, scale) > atOnce ? std::max(affordable, scale * roughest) : affordable);
}

const TextureCache::Entry* TextureCache::words(const std::string& key, float scale, float size,
                                               const Make& make) {
    scale = std::clamp(scale, smallest, largest / 8);
    Sizes& sizes = _words[key];
    if (const Entry* known = fitting(sizes, scale)) return known;

    const bool isFirst = sizes.all.empty(), canWait = isFirst ? mayBeLate(sizes) : isInFight();
    const float natural = sight.natural * size;
    if (isFirst && canWait) scale = std::max(scale, natural);  // what pops in has grown by then
    const float wanted = std::min(scaleToMake(sizes, scale, natural), largest / 8);
    if (!canWait) return &keep(sizes, {make(wanted), wanted, false});
    if (!sizes.ordered) order(sizes, make, wanted, false, true);
    return isFirst ? nullptr : &nearest(sizes, scale);
}

// ---- between two frames

// Not of scenery: that is seen as soon as it is read.
void TextureCache::sketchAhead() {
    std::vector<const Picture*>& unseen = the<UnseenPictures>().all;
    for (int i = 0; i < sketchesInAFrame && !unseen.empty(); ++i, unseen.pop_back()) {
        const Picture& picture = *unseen.back();
        if (pixelsOf(picture, 1) > atOnce) continue;
        Entry& sketch = _pictures[{&picture, 0, false}].sketch;
        const float scale = std::min(1.0f, std::sqrt(sketchedAhead / pixelsOf(picture, 1)));
        const auto paint = [this, &sketch, picture, scale]() -> Easel::Delivery {
            return [this, &sketch, p = Painted(picture.pixels(scale), scale, false)] {
                sketch = {_canvas.texture(*p.surface), p.origin, p.scale, p.asked};
            };
        };
        _easel->order(paint, false);
    }
}

void TextureCache::tidy() {
    ++_frame;
    for (const size_t before = _bytes; _easel && _bytes - before < takenInAFrame;) {
        const Easel::Delivery delivery = _easel->fetch();
        if (!delivery) break;
        delivery();
    }
    _zoomedBefore = std::exchange(_zoomed, false);
    if (_zoomedBefore && _easel) sketchAhead();
    if (_frame % 16 != 0) return;
    const size_t screen = static_cast<size_t>(_canvas.width()) * static_cast<size_t>(_canvas.height()) * 4;
    // The large ones first: they are the scenery of maps that are over.
    for (const size_t largerThan : {large, size_t{0}})
        if (_bytes > std::max(leastToKeep, screensToKeep * screen)) forget(largerThan);
}

void TextureCache::forget(size_t largerThan) {
    const auto forgotten = [&](const Entry& e) {
        if (e.used + lately > _frame || bytesOf(*e.texture) <= largerThan) return false;
        _bytes -= bytesOf(*e.texture);
        return true;
    };
    for (auto& [key, sizes] : _pictures) std::erase_if(sizes.all, forgotten);
    for (auto& [key, sizes] : _words) std::erase_if(sizes.all, forgotten);
    std::erase_if(_words, [](const auto& word) { return word.second.all.empty() && !word.second.ordered; });
}

}  // namespace engine
