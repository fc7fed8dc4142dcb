#include "engine/draw/Picture.h"

#include "engine/App.h"
#include "engine/assets/Style.h"
#include "engine/base/Log.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/UnseenPictures.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <vector>

namespace engine {

namespace {

// The value of an attribute of the outermost tag, empty when it has none.
std::string attribute(std::string_view tag, std::string_view name) {
    const std::string start = " " + std::string(name) + "=\"";
    const size_t at = tag.find(start);
    if (at == tag.npos) return {};
    const size_t from = at + start.size();
    return std::string(tag.substr(from, tag.find('"', from) - from));
}

// A shape's opacity grown by `radius` pixels on every side, in plain white. A pixel whose neighbours are all
// solid can't reach further than they do, so only the rim is spread.
OwnedSurface grown(const SDL_Surface& shape, float radius) {
    const int margin = static_cast<int>(std::ceil(radius)) + 1;
    const int width = shape.w + 2 * margin, height = shape.h + 2 * margin;
    const auto at = [](int x, int y, int w) {
        return static_cast<size_t>(y) * static_cast<size_t>(w) + static_cast<size_t>(x);
    };

    std::vector<uint8_t> before(static_cast<size_t>(width) * static_cast<size_t>(height));
    for (int y = 0; y < shape.h; ++y) {
        const auto* row = static_cast<const uint8_t*>(shape.pixels) + y * shape.pitch;
        for (int x = 0; x < shape.w; ++x) before[at(x + margin, y + margin, width)] = row[x * 4 + 3];
    }
    std::vector<uint8_t> after = before;

    std::vector<float> reach;  // how much of a rim pixel arrives at each place around it
    for (int j = -margin; j <= margin; ++j)
        for (int i = -margin; i <= margin; ++i)
            reach.push_back(std::clamp(
                radius + 0.5f - std::hypot(static_cast<float>(i), static_cast<float>(j)), 0.0f, 1.0f));

    for (int y = margin; y < height - margin; ++y)
        for (int x = margin; x < width - margin; ++x) {
            const uint8_t own = before[at(x, y, width)];
            if (own < 12) continue;
            if (before[at(x - 1, y, width)] == 255 && before[at(x + 1, y, width)] == 255 &&
                before[at(x, y - 1, width)] == 255 && before[at(x, y + 1, width)] == 255)
                continue;
            const float* part = reach.data();
            for (int j = -margin; j <= margin; ++j)
                for (int i = -margin; i <= margin; ++i, ++part) {
                    uint8_t& there = after[at(x + i, y + j, width)];
                    there = std::max(there, static_cast<uint8_t>(static_cast<float>(own) * *part));
                }
        }

    OwnedSurface white(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    for (int y = 0; y < height; ++y) {
        auto* row = static_cast<uint8_t*>(white->pixels) + y * white->pitch;
        for (int x = 0; x < width; ++x) {
            std::fill_n(row + x * 4, 3, uint8_t{255});
            row[x * 4 + 3] = after[at(x, y, width)];
        }
    }
    return white;
}

// Half as large, each pixel the average of four.
OwnedSurface halved(const SDL_Surface& from) {
    const int width = std::max(1, from.w / 2), height = std::max(1, from.h / 2);
    OwnedSurface to(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    const auto pixel = [&](int x, int y) {
        return static_cast<const uint8_t*>(from.pixels) + std::min(y, from.h - 1) * from.pitch +
               std::min(x, from.w - 1) * 4;
    };
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const uint8_t* four[] = {pixel(2 * x, 2 * y), pixel(2 * x + 1, 2 * y), pixel(2 * x, 2 * y + 1),
                                     pixel(2 * x + 1, 2 * y + 1)};
            unsigned opacity = 0, color[3] = {};
            for (const uint8_t* p : four) {
                opacity += p[3];
                for (int c = 0; c < 3; ++c) color[c] += p[c] * p[3];
            }
            uint8_t* out = static_cast<uint8_t*>(to->pixels) + y * to->pitch + x * 4;
            for (int c = 0; c < 3; ++c) out[c] = static_cast<uint8_t>(opacity ? color[c] / opacity : 0);
            out[3] = static_cast<uint8_t>(opacity / 4);
        }
    return to;
}

// Where something is painted beyond the box, its outermost pixels go on there. So tiles overlap by a whole
// pixel at every size, and what ends within that pixel can't show as a seam. The box ends within its last
// column and row, of which it has the part `last`; a small tile's overlap may end there too.
void continueOutwards(SDL_Surface& s, Vec2 last) {
    const auto pixel = [&](int x, int y) -> uint32_t& {
        return reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(s.pixels) + y * s.pitch)[x];
    };
    const auto fillUp = [](uint32_t inner, uint32_t& end, uint32_t& beyond, float part) {
        constexpr float surely = 0.25f;  // more than the rim of a shape is ever off
        if (inner >> 24 == 255 && static_cast<float>(end >> 24) / 255 > part + surely) beyond = end = inner;
    };
    for (int y = 0; y < s.h && s.w > 3; ++y)
        fillUp(pixel(s.w - 3, y), pixel(s.w - 2, y), pixel(s.w - 1, y), last.x);
    for (int x = 0; x < s.w && s.h > 3; ++x)
        fillUp(pixel(x, s.h - 3), pixel(x, s.h - 2), pixel(x, s.h - 1), last.y);
    constexpr uint32_t painted = 16;
    for (int y = 0; y < s.h; ++y)
        for (int x = 0; x < s.w; x += y == 0 || y == s.h - 1 ? 1 : s.w - 1)
            if (pixel(x, y) >> 24 >= painted)
                pixel(x, y) = pixel(std::clamp(x, 1, s.w - 2), std::clamp(y, 1, s.h - 2));
}

// With a clear border of one pixel, so that what is painted up to the border fades out too.
SDL_Surface* framed(const SDL_Surface& from) {
    SDL_Surface* to = SDL_CreateRGBSurfaceWithFormat(0, from.w + 2, from.h + 2, 32, SDL_PIXELFORMAT_RGBA32);
    for (int y = 0; y < from.h; ++y)
        std::copy_n(static_cast<const uint8_t*>(from.pixels) + y * from.pitch, from.w * 4,
                    static_cast<uint8_t*>(to->pixels) + (y + 1) * to->pitch + 4);
    return to;
}

}  // namespace

std::unique_ptr<Picture> Picture::load(const std::string& path) {
    const std::string file = resources().file(path, {".svg", ".png"});
    if (file.empty()) return nullptr;
    auto picture = std::make_unique<Picture>();

    if (file.ends_with(".png")) {
        const OwnedSurface read(IMG_Load(file.c_str()));
        if (!read) {
            logError("{}: {}", file, IMG_GetError());
            return nullptr;
        }
        picture->_photo.reset(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0), FreeSurface());
        picture->_size = Vec2(static_cast<float>(read->w), static_cast<float>(read->h));
        picture->_origin = picture->_size / 2;
        picture->followStyle(path);
        return picture;
    }

    const std::unique_ptr<std::string> text = readFile(file);
    const size_t tag = text ? text->find("<svg") : std::string::npos;
    const size_t end = tag == std::string::npos ? tag : text->find('>', tag);
    if (end == std::string::npos) {
        logError("{}: this is no SVG drawing", file);
        return nullptr;
    }
    const std::string_view outermost(text->data() + tag, end - tag);
    Vec2 corner;
    const std::string box = attribute(outermost, "viewBox");
    if (std::sscanf(box.c_str(), "%f%*[ ,]%f%*[ ,]%f%*[ ,]%f", &corner.x, &corner.y, &picture->_size.x,
                    &picture->_size.y) != 4)
        picture->_size = {std::strtof(attribute(outermost, "width").c_str(), nullptr),
                          std::strtof(attribute(outermost, "height").c_str(), nullptr)};
    if (picture->_size.x <= 0 || picture->_size.y <= 0) {
        logError("{}: the drawing has no viewBox, so its size is unknown", file);
        return nullptr;
    }
    picture->_origin = -corner;
    picture->_svg = text->substr(end + 1);
    picture->followStyle(path);
    the<UnseenPictures>().all.push_back(picture.get());
    return picture;
}

const Picture* Picture::standIn() {
    static const Picture picture = [] {
        Picture p;
        p._size = {100, 100};
        p._origin = {50, 50};
        p._corners = {33, 33, 33, 33};
        p._svg = R"(<rect x="-50" y="-50" width="100" height="100" fill="#FF00E6"/>
            <path d="M-50,-50 H-25 V-25 H0 V-50 H25 V-25 H50 V0 H25 V25 H50 V50 H25 V25 H0 V50 H-25 V25 H-50 V0 H-25 V-25 H-50 Z M-25,0 V25 H0 V0 Z M0,-25 V0 H25 V-25 Z"
            fill="#1B1B1B" fill-rule="evenodd"/></svg>)";
        return p;
    }();
    return &picture;
}

void Picture::followStyle(const std::string& path) {
    const std::string name = path.substr(path.rfind('/') + 1);
    _finest = the<Style>().number("soft." + name, _finest);
    _corners = {_size.x / 3, _size.y / 3, _size.x / 3, _size.y / 3};
    const Value::List& slices = the<Style>()["slices." + name].asList();
    if (slices.size() != 4) return;
    for (size_t i = 0; i < 4; ++i) _corners[i] = static_cast<float>(slices[i].asNumber());
}

Picture::Pixels Picture::pixels(float scale, float edge) const {
    Pixels made = _photo ? photographed(scale) : drawn(scale);
    if (edge <= 0) return made;
    const OwnedSurface shape(made.surface);
    made.surface = grown(*shape, edge * made.scale).release();
    const auto margin = static_cast<float>(made.surface->w - shape->w) / 2;
    made.origin += Vec2(margin, margin);
    return made;
}

// The box begins on a whole pixel, with one more pixel around it.
Picture::Pixels Picture::drawn(float scale) const {
    scale = std::min(scale, _finest);
    const int width = static_cast<int>(std::ceil(_size.x * scale - 0.01f)) + 2;
    const int height = static_cast<int>(std::ceil(_size.y * scale - 0.01f)) + 2;
    const std::string text = fmt::format(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{1}" viewBox="{2} {3} {4} {5}">{6})",
        width, height, -_origin.x - 1 / scale, -_origin.y - 1 / scale, static_cast<float>(width) / scale,
        static_cast<float>(height) / scale, _svg);
    SDL_RWops* reader = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
    OwnedSurface surface(IMG_LoadSizedSVG_RW(reader, width, height));
    SDL_RWclose(reader);
    if (surface) surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    else {
        logError("the picture \"{}\" can't be drawn: {}", path(), IMG_GetError());
        surface.reset(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    }
    continueOutwards(*surface,
                     _size * scale - Vec2(static_cast<float>(width - 3), static_cast<float>(height - 3)));
    return {framed(*surface), _origin * scale + Vec2(2, 2), scale};
}

Picture::Pixels Picture::photographed(float scale) const {
    OwnedSurface smaller;
    const SDL_Surface* from = _photo.get();
    float reached = 1;
    while (reached / 2 >= scale && from->w > 1 && from->h > 1) {
        smaller = halved(*from);
        from = smaller.get();
        reached /= 2;
    }
    return {framed(*from), _origin * reached + Vec2(1, 1), reached};
}

}  // namespace engine
