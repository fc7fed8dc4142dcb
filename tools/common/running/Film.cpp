#include "common/running/Film.h"

#include "engine/draw/Display.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Writing.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr int sheetWidth = 1920, gap = 8, label = 30;  // pixels

// Each pixel is the average of those that it covers, so that thin lines stay.
OwnedSurface shrunk(const SDL_Surface& from, int width, int height) {
    OwnedSurface to(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    const auto pixel = [](const SDL_Surface& s, int x, int y) {
        return static_cast<uint8_t*>(s.pixels) + y * s.pitch + x * 4;
    };
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const int left = x * from.w / width, right = std::max(left + 1, (x + 1) * from.w / width);
            const int top = y * from.h / height, bottom = std::max(top + 1, (y + 1) * from.h / height);
            int sum[4] = {};
            for (int j = top; j < bottom; ++j)
                for (int i = left; i < right; ++i)
                    for (int c = 0; c < 4; ++c) sum[c] += pixel(from, i, j)[c];
            for (int c = 0; c < 4; ++c)
                pixel(*to, x, y)[c] = static_cast<uint8_t>(sum[c] / ((right - left) * (bottom - top)));
        }
    return to;
}

}  // namespace

Film::Film(int width, int height) {
    the<Painter>().useImage(width, height);
}

void Film::take() {
    the<Display>().draw();
    _frames.push_back({OwnedSurface(the<Painter>().copy()), the<Clock>().seconds()});
}

void Film::takeFrom(Film& other) {
    _frames.push_back(std::move(other._frames.back()));
    other._frames.pop_back();
}

// The pictures stay large enough to see something.
OwnedSurface Film::sheet() const {
    const int count = static_cast<int>(_frames.size());
    const int columns =
                  this->columns ? this->columns : std::min(4, static_cast<int>(std::ceil(std::sqrt(count)))),
              rows = (count + columns - 1) / columns;
    const SDL_Surface& first = *_frames.front().picture;
    const int width = std::min(first.w, (sheetWidth - gap) / columns - gap),
              height = first.h * width / first.w;
    const int right = width + gap, down = height + label + gap;

    // The labels are written by the painter, which then gets its screen back.
    Painter& painter = the<Painter>();
    painter.useImage(columns * right + gap, rows * down + gap);
    const Vec2 size = painter.pixels();
    painter.clear({1, 1, 1, 1});
    painter.setView(size / 2, size.y);
    for (int i = 0; i < count; ++i) {
        const auto x = static_cast<float>(gap + i % columns * right),
                   y = size.y - static_cast<float>(gap + i / columns * down + height);
        the<Writing>().write(painter, fmt::format("{:.2f} s", _frames[static_cast<size_t>(i)].second - start),
                             {.size = 20, .color = {0, 0, 0, 1}, .align = Align::center},
                             {{x, y - label}, {x + static_cast<float>(width), y - 3}});
    }
    OwnedSurface all(painter.copy());
    painter.useImage(first.w, first.h);

    for (int i = 0; i < count; ++i) {
        const OwnedSurface small = shrunk(*_frames[static_cast<size_t>(i)].picture, width, height);
        SDL_Rect place{gap + i % columns * right, gap + i / columns * down, width, height};
        SDL_SetSurfaceBlendMode(small.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(small.get(), nullptr, all.get(), &place);
    }
    return all;
}

bool Film::save(const std::string& pngFile) {
    if (_frames.empty()) return false;
    const OwnedSurface whole = _frames.size() > 1 ? sheet() : nullptr;
    const bool saved = IMG_SavePNG(whole ? whole.get() : _frames.front().picture.get(), pngFile.c_str()) == 0;
    if (!saved) logError("{} can't be written: {}", pngFile, IMG_GetError());
    return saved;
}
