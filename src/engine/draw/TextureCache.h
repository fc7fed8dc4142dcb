#pragma once
#include "engine/draw/Canvas.h"
#include "engine/draw/Easel.h"
#include "engine/draw/OwnedSurface.h"

#include <functional>
#include <string>
#include <unordered_map>

namespace engine {

// Keeps what a canvas has to draw again and again: pictures at the sizes they appear at, and written words.
// A picture is first made for the closest view, and further sizes go in steps, so that zooming and growing
// need few of them. For a window these are painted beside the game, and the nearest size or a quick sketch
// stands in until they are there. A view that zooms is a fight, whose frames have no time even for that: its
// sketches are made ahead, of all that has been read, and a page that opens over it gets all its words and
// pictures from the easel, while it pops in.
class TextureCache {
public:
    struct Entry {
        std::unique_ptr<Texture> texture;
        Vec2 origin;      // in pixels
        float scale = 1;  // pixels per unit of the file
        float asked = 1;  // the scale it was made for; a photo has no more pixels than it has
        long used = 0;    // the frame
    };
    // What is known of the view that is drawn now.
    struct Sight {
        float natural = 1;  // the scale of a picture in its own size, at the closest
        float closer = 1;   // how many times larger everything is at the closest
        bool zooms = false;
    };

    TextureCache(Canvas& canvas, bool forWindow);

    Sight sight;

    // For `scale` canvas pixels per unit; mostly a little larger. Nothing for what is still on the easel and
    // has no sketch.
    const Entry* picture(const Picture& picture, float scale, float edge, bool grey);
    // The same for what `make` draws at a scale, on any thread, known by its text. `size` is that of its
    // letters, in units of a file.
    using Make = std::function<Picture::Pixels(float scale)>;
    const Entry* words(const std::string& key, float scale, float size, const Make& make);
    // Once a frame: takes in what was painted meanwhile, and lets go of what wasn't seen lately when there is
    // too much.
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
    struct Sizes {
        std::vector<Entry> all;
        Entry sketch;          // made ahead, if it has a texture; never forgotten
        bool ordered = false;  // one more is on the easel
    };
    struct Painted;

    float loosest() const;
    float scaleToMake(const Sizes& sizes, float scale, float natural) const;
    Entry* fitting(Sizes& sizes, float scale);
    Entry& nearest(Sizes& sizes, float scale);
    Entry& keep(Sizes& sizes, const Painted& painted);
    bool isInFight() const { return _easel && _zoomed && _zoomedBefore; }
    bool mayBeLate(const Sizes& sizes) const;
    void order(Sizes& sizes, Make make, float scale, bool grey, bool urgent);
    void sketchAhead();
    void forget(size_t largerThan);

    Canvas& _canvas;
    std::unordered_map<Key, Sizes, Hash> _pictures;
    std::unordered_map<std::string, Sizes> _words;
    long _frame = 0;
    size_t _bytes = 0;
    bool _zoomed = false, _zoomedBefore = false;  // this frame has a view that zooms; the last one had
    std::unique_ptr<Easel> _easel;                // nothing: everything is painted at once
};

}  // namespace engine
