#include "engine/draw/MemoryCanvas.h"

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

// Four channels, or two pixels with four each, side by side.
using Bytes = uint8_t __attribute__((vector_size(8)));
using Channels = uint16_t __attribute__((vector_size(16)));

class MemoryTexture : public Texture {
public:
    // The border pixels stand once more around the rest, so that sampling needs no checks there.
    explicit MemoryTexture(const SDL_Surface& from)
        : Texture(from.w, from.h), stride(static_cast<size_t>(from.w) + 2),
          pixels(stride * (static_cast<size_t>(from.h) + 2)) {
        for (int y = -1; y <= height; ++y) {
            const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(from.pixels) +
                                                                std::clamp(y, 0, height - 1) * from.pitch);
            uint32_t* out = &pixels[static_cast<size_t>(y + 1) * stride];
            std::copy_n(row, width, out + 1);
            out[0] = row[0];
            out[width + 1] = row[width - 1];
        }
    }
    const size_t stride;
    std::vector<uint32_t> pixels;
};

// The first whole x with a * x + b at or beyond the border. Neighbours that share a border share the answer.
int firstBeyond(double border, double a, double b) {
    return static_cast<int>(std::ceil(std::clamp((border - b) / a, -1e8, 1e8)));
}

// Cuts the row from `begin` to `end` to where a * x + b lies between the borders.
void narrow(int& begin, int& end, double low, double high, double a, double b) {
    if (std::abs(a) < 1e-12) {
        if (b < low || b >= high) end = begin;
        return;
    }
    int first = firstBeyond(low, a, b), last = firstBeyond(high, a, b);
    if (a < 0) std::swap(first, last);
    begin = std::max(begin, first);
    end = std::min(end, last);
}

uint8_t byte(float part) {
    return static_cast<uint8_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f);
}

Channels wide(uint64_t twoPixels) {
    Bytes bytes;
    std::memcpy(&bytes, &twoPixels, 8);
    return __builtin_convertvector(bytes, Channels);
}

uint64_t both(const uint32_t* pixels) {
    uint64_t two;
    std::memcpy(&two, pixels, 8);
    return two;
}

uint32_t packed(Channels onePixel) {
    const Bytes bytes = __builtin_convertvector(onePixel, Bytes);
    uint32_t pixel;
    std::memcpy(&pixel, &bytes, 4);
    return pixel;
}

constexpr Channels all(uint16_t v) {
    return Channels{v, v, v, v, v, v, v, v};
}

uint32_t over(uint32_t below, Channels paint) {
    const uint16_t opacity = paint[3];
    if (opacity >= 255) return packed(paint);
    const auto through = static_cast<uint16_t>(256 - opacity - (opacity >> 7));
    return packed(paint + (wide(below) * all(through) >> 8));
}

}  // namespace

MemoryCanvas::MemoryCanvas(int width, int height) {
    resize(width, height);
}

void MemoryCanvas::resize(int width, int height) {
    _width = std::max(1, width) * samples();
    _height = std::max(1, height) * samples();
    _pixels.assign(static_cast<size_t>(_width) * static_cast<size_t>(_height), 0xFF000000);
    clip(nullptr);
}

std::unique_ptr<Texture> MemoryCanvas::texture(const SDL_Surface& pixels) {
    return std::make_unique<MemoryTexture>(pixels);
}

void MemoryCanvas::clear(Color c) {
    const uint8_t color[4] = {byte(c.r), byte(c.g), byte(c.b), 255};
    uint32_t pixel;
    std::memcpy(&pixel, color, 4);
    std::fill(_pixels.begin(), _pixels.end(), pixel);
}

void MemoryCanvas::clip(const Box* box) {
    _left = _top = 0;
    _right = _width;
    _bottom = _height;
    if (!box) return;
    const auto edge = [](float v, int most) {
        return static_cast<int>(std::clamp(std::round(v), 0.0f, static_cast<float>(most)));
    };
    _left = edge(box->min.x, _width);
    _right = edge(box->max.x, _width);
    _top = edge(box->min.y, _height);
    _bottom = edge(box->max.y, _height);
}

void MemoryCanvas::piece(const Texture& texture, const Box& from, const Box& to, const Affine& place,
                         Color tint) {
    const auto& picture = static_cast<const MemoryTexture&>(texture);
    const Vec2 size = to.size();
    const double area =
        static_cast<double>(place.right.x) * place.up.y - static_cast<double>(place.right.y) * place.up.x;
    if (size.x <= 0 || size.y <= 0 || std::abs(area) < 1e-9 || tint.a <= 0) return;

    // How far one pixel to the right, or one down, leads in the box's own units, and in the texture (65536 to a pixel).
    const double rightX = place.up.y / area, rightY = -place.right.y / area;
    const double downX = -place.up.x / area, downY = place.right.x / area;
    const double perX = static_cast<double>(from.size().x) / size.x,
                 perY = static_cast<double>(from.size().y) / size.y;
    const auto stepU = static_cast<int>(std::lround(rightX * perX * 65536)),
               stepV = static_cast<int>(std::lround(rightY * perY * 65536));

    float top = 1e9f, bottom = -1e9f;
    for (const Vec2 corner : {to.min, to.max, Vec2(to.min.x, to.max.y), Vec2(to.max.x, to.min.y)}) {
        const float y = (place * corner).y;
        top = std::min(top, y);
        bottom = std::max(bottom, y);
    }
    const int firstRow = std::max(_top, static_cast<int>(std::max(top, -1.0f)) - 1);
    const int lastRow = std::min(_bottom, static_cast<int>(std::min(bottom, 1e6f)) + 2);

    const bool plain = tint == Color();
    const auto part = [&](float c) {
        return static_cast<uint16_t>(std::lround(std::clamp(c * tint.a, 0.0f, 1.0f) * 256));
    };
    const Channels tints{part(tint.r), part(tint.g), part(tint.b), part(1), 0, 0, 0, 0};

    for (int y = firstRow; y < lastRow; ++y) {
        const double dx = 0.5 - place.origin.x, dy = y + 0.5 - place.origin.y;
        const double ownX = dx * rightX + dy * downX, ownY = dx * rightY + dy * downY;
        int begin = _left, end = _right;
        narrow(begin, end, to.min.x, to.max.x, rightX, ownX);
        narrow(begin, end, to.min.y, to.max.y, rightY, ownY);
        if (begin >= end) continue;

        const double startU = from.min.x + (ownX + begin * rightX - to.min.x) * perX + 0.5;
        const double startV = from.min.y + (ownY + begin * rightY - to.min.y) * perY + 0.5;
        auto u = static_cast<int>(std::lround(startU * 65536)),
             v = static_cast<int>(std::lround(startV * 65536));
        uint32_t* out =
            &_pixels[static_cast<size_t>(y) * static_cast<size_t>(_width) + static_cast<size_t>(begin)];
        for (int x = begin; x < end; ++x, ++out, u += stepU, v += stepV) {
            const uint32_t* four =
                &picture.pixels[static_cast<size_t>(v >> 16) * picture.stride + static_cast<size_t>(u >> 16)];
            const uint64_t upper = both(four), lower = both(four + picture.stride);
            if ((upper | lower) == 0) continue;
            Channels paint;
            if (upper == lower && static_cast<uint32_t>(upper) == static_cast<uint32_t>(upper >> 32))
                paint = wide(upper & 0xFFFFFFFF);
            else {
                const auto across = static_cast<uint16_t>(u >> 8 & 255),
                           down = static_cast<uint16_t>(v >> 8 & 255);
                const auto left = static_cast<uint16_t>(256 - across);
                const Channels rows =
                    (wide(upper) * all(static_cast<uint16_t>(256 - down)) + wide(lower) * all(down)) >> 8;
                const Channels sides =
                    rows * Channels{left, left, left, left, across, across, across, across};
                paint = (sides + __builtin_shufflevector(sides, sides, 4, 5, 6, 7, 0, 1, 2, 3)) >> 8;
            }
            if (!plain) paint = paint * tints >> 8;
            *out = over(*out, paint);
        }
    }
}

void MemoryCanvas::triangles(std::span<const Painter::Corner> corners) {
    for (size_t i = 0; i + 2 < corners.size(); i += 3) triangle(&corners[i]);
}

void MemoryCanvas::triangle(const Painter::Corner* c) {
    const Vec2 a = c[0].at, b = c[1].at, d = c[2].at;
    const double area =
        static_cast<double>(b.x - a.x) * (d.y - a.y) - static_cast<double>(b.y - a.y) * (d.x - a.x);
    if (std::abs(area) < 1e-9) return;

    // Each channel is a plane over the triangle: its value at 0,0 and its slopes.
    float base[4], across[4], down[4];
    const auto channel = [&](int i, const Color& color) {
        return i == 3 ? color.a * 255 : (i == 0 ? color.r : i == 1 ? color.g : color.b) * color.a * 255;
    };
    for (int i = 0; i < 4; ++i) {
        const double v = channel(i, c[0].color), toB = channel(i, c[1].color) - v,
                     toD = channel(i, c[2].color) - v;
        const double sx = (toB * (d.y - a.y) - toD * (b.y - a.y)) / area,
                     sy = (toD * (b.x - a.x) - toB * (d.x - a.x)) / area;
        across[i] = static_cast<float>(sx);
        down[i] = static_cast<float>(sy);
        base[i] = static_cast<float>(v - sx * a.x - sy * a.y);
    }
    const bool flat = c[0].color == c[1].color && c[1].color == c[2].color;

    const auto [low, high] = std::minmax({a.y, b.y, d.y});
    const int firstRow = std::max(_top, static_cast<int>(std::max(low, -1.0f)) - 1);
    const int lastRow = std::min(_bottom, static_cast<int>(std::min(high, 1e6f)) + 2);
    for (int y = firstRow; y < lastRow; ++y) {
        const double middle = y + 0.5;
        double crossing[2];
        int found = 0;
        // Taken from the upper to the lower end, so that triangles that share a side agree on it.
        for (const auto& [p, q] : {std::pair(a, b), std::pair(b, d), std::pair(d, a)}) {
            const bool up = q.y < p.y || (q.y == p.y && q.x < p.x);
            const Vec2 from = up ? q : p, to = up ? p : q;
            if (middle < from.y || middle >= to.y || found == 2) continue;
            crossing[found++] = from.x + (middle - from.y) * (static_cast<double>(to.x) - from.x) /
                                             (static_cast<double>(to.y) - from.y);
        }
        if (found < 2) continue;
        const auto [left, right] = std::minmax(crossing[0], crossing[1]);
        const int begin = std::max(_left, firstBeyond(left, 1, 0.5)),
                  end = std::min(_right, firstBeyond(right, 1, 0.5));
        uint32_t* out = &_pixels[static_cast<size_t>(y) * static_cast<size_t>(_width)];
        const auto paintAt = [&](int x) {
            Channels paint{};
            for (int i = 0; i < 4; ++i)
                paint[i] =
                    static_cast<uint16_t>(std::clamp(base[i] + across[i] * (static_cast<float>(x) + 0.5f) +
                                                         down[i] * static_cast<float>(middle),
                                                     0.0f, 255.0f) +
                                          0.5f);
            return paint;
        };
        if (begin >= end) continue;
        if (flat) {
            const Channels paint = paintAt(begin);
            for (int x = begin; x < end; ++x) out[x] = over(out[x], paint);
        } else
            for (int x = begin; x < end; ++x) out[x] = over(out[x], paintAt(x));
    }
}

SDL_Surface* MemoryCanvas::copy() {
    const int side = samples(), width = _width / side, height = _height / side;
    SDL_Surface* shown = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    for (int y = 0; y < height; ++y) {
        const uint32_t* upper = &_pixels[static_cast<size_t>(y * side) * static_cast<size_t>(_width)];
        auto* out = reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(shown->pixels) + y * shown->pitch);
        for (int x = 0; x < width; ++x) {
            Channels sum = all(2);
            for (int row = 0; row < side; ++row) sum += wide(both(upper + row * _width + x * side));
            sum += __builtin_shufflevector(sum, sum, 4, 5, 6, 7, 0, 1, 2, 3) - all(2);
            out[x] = packed(sum >> 2);
        }
    }
    return shown;
}

std::unique_ptr<Canvas> makeMemoryCanvas(int width, int height) {
    return std::make_unique<MemoryCanvas>(width, height);
}

}  // namespace engine
