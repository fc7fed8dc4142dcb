#include "engine/draw/TextureCache.h"

#include <algorithm>

namespace engine {

namespace {

constexpr size_t enough = 256 << 20;  // bytes
constexpr long lately = 120;          // frames
constexpr float largest = 4096;       // pixels along a side, which every graphics card takes
constexpr float smallest = 8;         // below this a picture is shrunk as it is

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

}  // namespace

const TextureCache::Entry& TextureCache::fitting(Sizes& sizes, float scale, bool grey,
                                                 const std::function<Picture::Pixels(float scale)>& make) {
    Entry* best = nullptr;
    for (Entry& e : sizes)
        if (e.asked > scale * 0.99f && e.asked < scale * 1.4f && (!best || e.asked < best->asked)) best = &e;
    if (!best) {
        const Picture::Pixels pixels = make(scale);
        const OwnedSurface surface(pixels.surface);
        multiplyByOpacity(*surface, grey);
        best = &sizes.emplace_back(Entry{_canvas.texture(*surface), pixels.origin, pixels.scale, scale, 0});
        _bytes += bytesOf(*best->texture);
    }
    best->used = _frame;
    return *best;
}

const TextureCache::Entry& TextureCache::picture(const Picture& picture, float scale, float edge, bool grey) {
    const float longer = std::max(picture.size().x, picture.size().y);
    scale = std::clamp(scale, smallest / longer, largest / longer);
    return fitting(_pictures[{&picture, static_cast<int>(std::lround(edge * 16)), grey}], scale, grey,
                   [&](float s) { return picture.pixels(s, edge); });
}

const TextureCache::Entry& TextureCache::words(const std::string& key, float scale,
                                               const std::function<Picture::Pixels(float scale)>& make) {
    return fitting(_words[key], std::clamp(scale, smallest, largest / 8), false, make);
}

void TextureCache::tidy() {
    ++_frame;
    if (_bytes < enough) return;
    const auto forgotten = [&](const Entry& e) {
        if (e.used + lately > _frame) return false;
        _bytes -= bytesOf(*e.texture);
        return true;
    };
    for (auto& [key, sizes] : _pictures) std::erase_if(sizes, forgotten);
    for (auto& [key, sizes] : _words) std::erase_if(sizes, forgotten);
    std::erase_if(_words, [](const auto& word) { return word.second.empty(); });
}

}  // namespace engine
