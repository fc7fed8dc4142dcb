#include "engine/draw/Face.h"

#include "engine/base/Log.h"
#include "engine/draw/OwnedSurface.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <mutex>

namespace engine {

namespace {

constexpr int measuringSize = 256;  // pixels; large, so that widths are exact
constexpr float fineSize = 96;      // letters are drawn at least about this large and averaged down

// The font library opens and closes fonts for one thread at a time, and a font serves only one. Every thread
// may run a game, and its easel sets words too. Only the game measures, with a font of its own, so it never
// waits for that.
std::mutex library;

void prepareLibrary() {
    static const int ready = TTF_Init();
    if (ready != 0) throw std::runtime_error(std::string("no letters can be drawn: ") + TTF_GetError());
}

// The library asks its file for every few bytes of a letter, so small files are kept in memory for good. Only
// under the lock.
SDL_RWops* readerOf(const std::string& file) {
    constexpr uintmax_t largestKept = 1 << 20;
    static std::map<std::string, std::string> kept;
    std::error_code missing;
    const uintmax_t size = std::filesystem::file_size(file, missing);
    if (missing || size > largestKept) return SDL_RWFromFile(file.c_str(), "rb");
    const auto [known, isNew] = kept.try_emplace(file, size, '\0');
    std::string& bytes = known->second;
    if (isNew) std::ifstream(file, std::ios::binary).read(bytes.data(), std::ssize(bytes));
    return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
}

// Where letters have been drawn, in pixels `fine` times smaller than those that are shown.
class Sheet {
public:
    Sheet(int width, int height)
        : _width(width), _height(height), _ink(static_cast<size_t>(width) * static_cast<size_t>(height)) {}

    void add(const SDL_Surface& letters, int left, int top) {
        for (int y = std::max(0, -top); y < letters.h && y + top < _height; ++y) {
            const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(letters.pixels) +
                                                                y * letters.pitch);
            uint8_t* out = &_ink[static_cast<size_t>(y + top) * static_cast<size_t>(_width)];
            for (int x = std::max(0, -left); x < letters.w && x + left < _width; ++x)
                out[x + left] = std::max(out[x + left], static_cast<uint8_t>(row[x] >> 24));
        }
    }

    SDL_Surface* shown(int fine) const {
        SDL_Surface* s =
            SDL_CreateRGBSurfaceWithFormat(0, _width / fine, _height / fine, 32, SDL_PIXELFORMAT_RGBA32);
        for (int y = 0; y < s->h; ++y) {
            uint8_t* out = static_cast<uint8_t*>(s->pixels) + y * s->pitch;
            for (int x = 0; x < s->w; ++x, out += 4) {
                int sum = fine * fine / 2;
                for (int j = 0; j < fine; ++j)
                    for (int i = 0; i < fine; ++i)
                        sum += _ink[static_cast<size_t>(y * fine + j) * static_cast<size_t>(_width) +
                                    static_cast<size_t>(x * fine + i)];
                std::fill_n(out, 3, uint8_t{255});
                out[3] = static_cast<uint8_t>(sum / (fine * fine));
            }
        }
        return s;
    }

private:
    int _width, _height;
    std::vector<uint8_t> _ink;
};

int upTo(int value, int multiple) {
    return (value + multiple - 1) / multiple * multiple;
}

}  // namespace

void Face::Close::operator()(TTF_Font* f) const {
    const std::scoped_lock lock(library);
    TTF_CloseFont(f);
}

Face::Face(Settings settings) : _settings(std::move(settings)) {
    const std::scoped_lock lock(library);
    prepareLibrary();
    _measuring = open(measuringSize);
    int left, right, low, high, advance;
    if (TTF_GlyphMetrics32(_measuring.get(), 'H', &left, &right, &low, &high, &advance) == 0 && high > 0)
        _capital = static_cast<float>(high) / measuringSize;
}

Face::Font Face::open(int pixels) const {
    SDL_RWops* reader = readerOf(_settings.file);
    Font font(reader ? TTF_OpenFontIndexRW(reader, 1, pixels, _settings.index) : nullptr);
    if (!font) throw std::runtime_error(_settings.file + ": " + TTF_GetError());
    TTF_SetFontHinting(font.get(), TTF_HINTING_NONE);
    TTF_SetFontKerning(font.get(), 0);  // fat letters need their full width
    return font;
}

bool Face::has(char32_t letter) {
    return advance(letter) >= 0;
}

float Face::advance(char32_t letter) {
    if (letter < ' ') return 0;
    const auto known = _advances.find(letter);
    if (known != _advances.end()) return known->second;
    int left, right, low, high, advance = -measuringSize;
    if (TTF_GlyphIsProvided32(_measuring.get(), letter))
        TTF_GlyphMetrics32(_measuring.get(), letter, &left, &right, &low, &high, &advance);
    return _advances[letter] = static_cast<float>(advance) / measuringSize;
}

Picture::Pixels Face::word(const std::string& text, float scale, float outline) {
    const std::scoped_lock lock(library);
    const int fine = std::clamp(static_cast<int>(std::lround(fineSize / scale)), 1, 4);
    const int size = std::max(1, static_cast<int>(std::lround(scale * static_cast<float>(fine))));
    if (!_drawing) _drawing = open(size);
    TTF_Font* font = _drawing.get();
    TTF_SetFontSize(font, size);

    const auto pixels = [&](float part) {
        return static_cast<int>(std::lround(part * static_cast<float>(size)));
    };
    const int rim = pixels(_settings.fat + outline), apart = pixels(_settings.doubled);
    const SDL_Color white{255, 255, 255, 255};
    TTF_SetFontOutline(font, rim);
    const OwnedSurface around(rim > 0 ? TTF_RenderUTF8_Blended(font, text.c_str(), white) : nullptr);
    TTF_SetFontOutline(font, 0);
    const OwnedSurface letters(TTF_RenderUTF8_Blended(font, text.c_str(), white));
    if (!letters) return {SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGBA32), {}, scale};

    // The surface starts further left than the word when its first letter reaches back.
    int left = 0, right, low, high, advance;
    TTF_GlyphMetrics32(font, lettersOf(text)[0], &left, &right, &low, &high, &advance);

    const int ascent = TTF_FontAscent(font), border = upTo(rim + fine, fine);
    const int baseline = upTo(border + ascent, fine);  // on the edge of a shown pixel
    const int start = border - std::min(0, left);
    Sheet sheet(upTo(letters->w + 2 * border + apart, fine),
                upTo(letters->h + baseline - ascent + border, fine));
    const int x = border, y = baseline - ascent;
    if (around) {
        sheet.add(*around, x - rim, y - rim);
        if (apart) sheet.add(*around, x - rim + apart, y - rim);
    }
    sheet.add(*letters, x, y);
    if (apart) sheet.add(*letters, x + apart, y);
    const auto part = static_cast<float>(fine);
    return {sheet.shown(fine), Vec2(static_cast<float>(start), static_cast<float>(baseline)) / part,
            static_cast<float>(size) / part};
}

// ---- letters

std::u32string lettersOf(const std::string& text) {
    std::u32string letters;
    for (size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i]);
        const size_t length = first < 0x80       ? 1
                              : first >> 5 == 6  ? 2
                              : first >> 4 == 14 ? 3
                              : first >> 3 == 30 ? 4
                                                 : 0;
        char32_t letter = length == 1 ? first : first & (0x7Fu >> length);
        bool whole = length > 0 && i + length <= text.size();
        for (size_t k = 1; whole && k < length; ++k) {
            const auto next = static_cast<unsigned char>(text[i + k]);
            whole = next >> 6 == 2;
            letter = letter << 6 | (next & 63);
        }
        letters.push_back(whole && letter < 0x110000 ? letter : U'\uFFFD');
        i += whole ? length : 1;
    }
    return letters;
}

std::string textOf(const std::u32string& letters) {
    std::string text;
    for (const char32_t c : letters) {
        const auto add = [&](char32_t byte) { text.push_back(static_cast<char>(byte)); };
        if (c < 0x80) add(c);
        else if (c < 0x800) add(0xC0 | c >> 6), add(0x80 | (c & 63));
        else if (c < 0x10000) add(0xE0 | c >> 12), add(0x80 | (c >> 6 & 63)), add(0x80 | (c & 63));
        else add(0xF0 | c >> 18), add(0x80 | (c >> 12 & 63)), add(0x80 | (c >> 6 & 63)), add(0x80 | (c & 63));
    }
    return text;
}

}  // namespace engine
