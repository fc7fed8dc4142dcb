#pragma once
#include "engine/draw/Picture.h"

#include <SDL2/SDL_ttf.h>

#include <memory>
#include <string>
#include <unordered_map>

namespace engine {

// One typeface from a font file. Its letters are white and come out of here fat and round: they are drawn
// over an outline of their own. Lengths are parts of the letters' size unless they say otherwise.
class Face {
public:
    struct Settings {
        std::string file;
        int index = 0;  // in a collection
        float fat = 0;  // width of the letters' own outline
        // How far apart they are drawn twice instead, for scripts too dense for an outline.
        float doubled = 0;
    };
    explicit Face(Settings settings);

    bool has(char32_t letter);
    float advance(char32_t letter);             // how far it moves the next one
    float capital() const { return _capital; }  // height of an H
    const std::string& file() const { return _settings.file; }

    // The word at `scale` pixels for the size of its letters, grown by an outline. Its origin is where its
    // baseline begins. Any thread may ask.
    Picture::Pixels word(const std::string& text, float scale, float outline);

private:
    struct Close {
        void operator()(TTF_Font* f) const;
    };
    using Font = std::unique_ptr<TTF_Font, Close>;
    Font open(int pixels) const;

    Settings _settings;
    Font _measuring, _drawing;
    float _capital = 0.7f;
    std::unordered_map<char32_t, float> _advances;  // below 0: there is no such letter
};

// The letters of a text, one after the other. Broken bytes read as U+FFFD.
std::u32string lettersOf(const std::string& text);
std::string textOf(const std::u32string& letters);

}  // namespace engine
