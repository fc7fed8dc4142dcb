#include "engine/draw/MemoryCanvas.h"

#include <algorithm>
#include <bit>
#include <cstring>

namespace engine {

namespace {

// Four channels, or two pixels with four each, side by side.
using Bytes = uint8_t __attribute__((vector_size(8)));
using Channels = uint16_t __attribute__((vector_size(16)));
using Shade = float __attribute__((vector_size(16)));  // one colour, 0 to 255
using Pixels = uint32_t __attribute__((vector_size(16)));

uint32_t blueFirst(uint32_t redFirst) {
    return (redFirst & 0xFF00FF00) | (redFirst >> 16 & 255) | (redFirst & 255) << 16;
}

class MemoryTexture : public Texture {
public:
    // The border pixels stand once more around the rest, so that sampling needs no checks there.
    explicit MemoryTexture(const SDL_Surface& from)
        : Texture(from.w, from.h), stride(static_cast<size_t>(from.w) + 2),
          pixels(stride * (static_cast<size_t>(from.h) + 2)), even(pixels.size()) {
        for (int y = -1; y <= height; ++y) {
            const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(from.pixels) +
                                                                std::clamp(y, 0, height - 1) * from.pitch);
            uint32_t* out = &pixels[static_cast<size_t>(y + 1) * stride];
            std::transform(row, row + width, out + 1, blueFirst);
            out[0] = out[1];
            out[width + 1] = out[width];
        }
        for (size_t row = 0; row + stride < pixels.size(); row += stride) {
            const uint32_t *upper = &pixels[row], *lower = upper + stride;
            int count = 0;
            for (size_t x = stride - 1; x-- > 0;) {
                count = upper[x] == upper[x + 1] && lower[x] == lower[x + 1] ? std::min(count + 1, 255) : 0;
                even[row + x] = static_cast<uint8_t>(count);
            }
        }
    }
    const size_t stride;
    std::vector<uint32_t> pixels;
    std::vector<uint8_t> even;  // for how many pixels to the right neither this row nor the next one changes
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

// No colour is stronger than its opacity, or it would spill into the next channel.
uint32_t packed(Shade shade) {
    using Whole = int __attribute__((vector_size(16)));
    const Whole rounded = __builtin_convertvector(shade + 0.5f, Whole);
    const int opacity = std::clamp(rounded[3], 0, 255);
    const auto channel = [&](int i) {
        return static_cast<uint32_t>(std::clamp(rounded[i], 0, opacity)) << 8 * i;
    };
    return channel(0) | channel(1) | channel(2) | channel(3);
}

Channels otherPixel(Channels two) {
    const auto halves = std::bit_cast<Pixels>(two);
    return std::bit_cast<Channels>(__builtin_shufflevector(halves, halves, 2, 3, 0, 1));
}

constexpr Channels all(uint16_t v) {
    return Channels{v, v, v, v, v, v, v, v};
}

// How much of what is below shows through, of 256.
uint16_t through(uint32_t paint) {
    return static_cast<uint16_t>(256 - (paint >> 24) - (paint >> 31));
}

uint32_t over(uint32_t below, uint32_t paint) {
    const uint32_t part = through(paint);
    return paint +
           (((below & 0xFF00FF) * part >> 8 & 0xFF00FF) | ((below >> 8 & 0xFF00FF) * part & 0xFF00FF00));
}

// One colour over a row of pixels, four at a time.
void fill(uint32_t* out, int count, uint32_t paint) {
    if (paint == 0) return;
    const Pixels four{paint, paint, paint, paint};
    uint32_t* const end = out + count;
    if (paint >> 24 == 255) {
        for (; end - out >= 4; out += 4) std::memcpy(out, &four, 16);
    } else {
        const Channels part = all(through(paint));
        for (; end - out >= 4; out += 4) {
            Channels below;
            std::memcpy(&below, out, 16);
            below = ((below & 255) * part >> 8) | ((below >> 8) * part & 0xFF00);
            const Pixels mixed = std::bit_cast<Pixels>(below) + four;
            std::memcpy(out, &mixed, 16);
        }
    }
    for (; out < end; ++out) *out = over(*out, paint);
}

// Puts a texture on rows of pixels. Places in the texture count 65536 to a pixel.
class Brush {
public:
    Brush(const MemoryTexture& texture, Color tint) : _texture(texture), _plain(tint == Color()) {
        const auto part = [&](float c) {
            return static_cast<uint16_t>(std::lround(std::clamp(c * tint.a, 0.0f, 1.0f) * 256));
        };
        _tints = Channels{part(tint.b), part(tint.g), part(tint.r), part(1), 0, 0, 0, 0};
    }

    void slanted(uint32_t* out, int count, int u, int v, int stepU, int stepV) const {
        for (; count > 0; --count, ++out, u += stepU, v += stepV) *out = over(*out, paintAt(u, v));
    }

    // Along a row of the texture. It is always read to the right: a mirror image is painted from its end.
    void level(uint32_t* out, int count, int u, int v, int stepU) const {
        const bool mirrored = stepU < 0;
        if (mirrored) u += (count - 1) * stepU;
        stepU = std::max(1, std::abs(stepU));
        const uint8_t* even = &_texture.even[static_cast<size_t>(v >> 16) * _texture.stride];
        for (int done = 0; done < count;) {
            const int ahead = even[u >> 16];
            const int same =
                ahead == 0 ? 1 : std::min(count - done, ((ahead << 16) - (u & 0xFFFF) - 1) / stepU + 1);
            uint32_t* first = out + (mirrored ? count - done - same : done);
            if (same == 1) *first = over(*first, paintAt(u, v));
            else fill(first, same, paintAt(u, v));
            done += same;
            u += same * stepU;
        }
    }

private:
    [[gnu::always_inline]] uint32_t paintAt(int u, int v) const {
        const uint32_t* four =
            &_texture.pixels[static_cast<size_t>(v >> 16) * _texture.stride + static_cast<size_t>(u >> 16)];
        const uint64_t upper = both(four), lower = both(four + _texture.stride);
        if (upper == lower && four[0] == four[1])
            return _plain || upper == 0 ? four[0] : packed(wide(upper) * _tints >> 8);
        const auto across = static_cast<uint16_t>(u >> 8 & 255), down = static_cast<uint16_t>(v >> 8 & 255);
        const Channels rows =
            (wide(upper) * all(static_cast<uint16_t>(256 - down)) + wide(lower) * all(down)) >> 8;
        const Channels right = otherPixel(rows);
        const Channels paint = (rows * all(static_cast<uint16_t>(256 - across)) + right * all(across)) >> 8;
        return packed(_plain ? paint : paint * _tints >> 8);
    }

    const MemoryTexture& _texture;
    const bool _plain;
    Channels _tints;
};

}  // namespace

MemoryCanvas::MemoryCanvas(int width, int height, int samples) : _samples(samples) {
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
    const uint8_t color[4] = {byte(c.b), byte(c.g), byte(c.r), 255};
    uint32_t pixel;
    std::memcpy(&pixel, color, 4);
    fill(_pixels.data(), _width * _height, pixel);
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
    const Vec2 size = to.size();
    const double area =
        static_cast<double>(place.right.x) * place.up.y - static_cast<double>(place.right.y) * place.up.x;
    if (size.x <= 0 || size.y <= 0 || std::abs(area) < 1e-9 || tint.a <= 0) return;

    // How far one pixel to the right, or one down, leads in the box's own units, and in the texture (65536 to
    // a pixel).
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

    const Brush brush(static_cast<const MemoryTexture&>(texture), tint);
    for (int y = firstRow; y < lastRow; ++y) {
        const double dx = 0.5 - place.origin.x, dy = y + 0.5 - place.origin.y;
        const double ownX = dx * rightX + dy * downX, ownY = dx * rightY + dy * downY;
        int begin = _left, end = _right;
        narrow(begin, end, to.min.x, to.max.x, rightX, ownX);
        narrow(begin, end, to.min.y, to.max.y, rightY, ownY);
        if (begin >= end) continue;

        const double startU = from.min.x + (ownX + begin * rightX - to.min.x) * perX + 0.5;
        const double startV = from.min.y + (ownY + begin * rightY - to.min.y) * perY + 0.5;
        const auto u = static_cast<int>(std::lround(startU * 65536)),
                   v = static_cast<int>(std::lround(startV * 65536));
        uint32_t* out =
            &_pixels[static_cast<size_t>(y) * static_cast<size_t>(_width) + static_cast<size_t>(begin)];
        if (stepV == 0) brush.level(out, end - begin, u, v, stepU);
        else brush.slanted(out, end - begin, u, v, stepU, stepV);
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
    Shade base{}, across{}, down{};
    const auto channel = [&](int i, const Color& color) {
        return i == 3 ? color.a * 255 : (i == 0 ? color.b : i == 1 ? color.g : color.r) * color.a * 255;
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
    // So many pixels of a row have the same colour, as far as a byte can tell.
    const float steepest =
        std::max({std::abs(across[0]), std::abs(across[1]), std::abs(across[2]), std::abs(across[3])});
    const int same = static_cast<int>(std::clamp(1 / (steepest + 1e-9f), 1.0f, 1e4f));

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
        const Shade onRow = base + down * static_cast<float>(middle);
        for (int x = begin; x < end; x += same) {
            const int count = std::min(same, end - x);
            fill(out + x, count, packed(onRow + across * (static_cast<float>(2 * x + count) / 2)));
        }
    }
}

void MemoryCanvas::copyTo(SDL_Surface& surface) const {
    const int width = _width / _samples, height = _height / _samples;
    std::vector<uint32_t> averages;
    for (int y = 0; _samples == 2 && y < height; ++y) {
        const uint32_t* upper = &_pixels[static_cast<size_t>(y * 2) * static_cast<size_t>(_width)];
        for (int x = 0; x < width; ++x) {
            const Channels sum = wide(both(upper + x * 2)) + wide(both(upper + _width + x * 2));
            averages.push_back(packed((sum + otherPixel(sum) + all(2)) >> 2));
        }
    }
    SDL_ConvertPixels(std::min(width, surface.w), std::min(height, surface.h), SDL_PIXELFORMAT_XRGB8888,
                      _samples == 2 ? averages.data() : _pixels.data(), width * 4, surface.format->format,
                      surface.pixels, surface.pitch);
}

SDL_Surface* MemoryCanvas::copy() {
    SDL_Surface* shown =
        SDL_CreateRGBSurfaceWithFormat(0, _width / _samples, _height / _samples, 32, SDL_PIXELFORMAT_RGBA32);
    copyTo(*shown);
    return shown;
}

std::unique_ptr<Canvas> makeMemoryCanvas(int width, int height) {
    return std::make_unique<MemoryCanvas>(width, height, 2);
}

}  // namespace engine
