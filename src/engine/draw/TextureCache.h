#pragma once
#include "engine/draw/Canvas.h"
#include "engine/draw/OwnedSurface.h"

#include <functional>
#include <string>
#include <unordered_map>

namespace engine {

// Keeps what a canvas has to draw again and again: pictures at the sizes they appear at, and written words.
class TextureCache {
public:
    struct Entry {
        std::unique_ptr<Texture> texture;
        Vec2 origin;      // in pixels
        float scale = 1;  // pixels per unit of the file
        float asked = 1;  // the scale it was made for; a photo has no more pixels than it has
        long used = 0;    // the frame
    };

    explicit TextureCache(Canvas& canvas) : _canvas(canvas) {}

    // Sharp at `scale` canvas pixels per unit. One that is a little larger will do, so that things may grow and shrink
    // without a new one in every frame.
    const Entry& picture(const Picture& picture, float scale, float edge, bool grey);
    // The same for what `make` draws at a scale, known by its text.
    const Entry& words(const std::string& key, float scale,
                       const std::function<Picture::Pixels(float scale)>& make);
    // Once a frame: lets go of what wasn't seen lately when there is too much.
    void tidy();

private:
    struct Key {
        const Picture* picture;
        int edge;
        bool grey;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& k) const {
            return std::hash<const void*>()(k.picture) * 31 + static_cast<size_t>(k.edge) * 2 + k.grey;
        }
    };
    using Sizes = std::vector<Entry>;
    const Entry& fitting(Sizes& sizes, float scale, bool grey,
                         const std::function<Picture::Pixels(float scale)>& make);

    Canvas& _canvas;
    std::unordered_map<Key, Sizes, Hash> _pictures;
    std::unordered_map<std::string, Sizes> _words;
    long _frame = 0;
    size_t _bytes = 0;
};

}  // namespace engine
