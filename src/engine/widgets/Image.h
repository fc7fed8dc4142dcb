#pragma once
#include "engine/draw/Picture.h"
#include "engine/widgets/Graphic.h"

#include <optional>

namespace engine {

struct Look;

// A picture in the room of its object; without one, a flat box of its colour. By default it is sliced if the
// style sheet has slices for it, and else as large as fits without being stretched.
class Image : public Graphic {
public:
    enum class Fit { inside, cover, stretch, sliced, tiled };
    enum class From { left, right, bottom, top };

    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;
    Vec2 naturalSize() const override { return picture ? picture->size() : Vec2(); }

    const Picture* picture = nullptr;
    const Picture* pressed = nullptr;  // while the control that it belongs to is held
    std::optional<Fit> fit;            // how it fills its room; sliced keeps the corners
    float fill = 1;                    // how much of it shows, 0 to 1
    From fillFrom = From::left;
    float edge = 0;    // width of its sticker edge
    float shadow = 0;  // how far below it its shadow lies

private:
    void flat(Painter& painter, const Affine& place, Color tint) const;
    void paint(Painter& painter, const Affine& place, const Picture& what, const Look& look) const;
};

template <> struct EnumNames<Image::Fit> {
    static constexpr std::pair<const char*, Image::Fit> all[] = {{"inside", Image::Fit::inside},
                                                                 {"cover", Image::Fit::cover},
                                                                 {"stretch", Image::Fit::stretch},
                                                                 {"sliced", Image::Fit::sliced},
                                                                 {"tiled", Image::Fit::tiled}};
};
template <> struct EnumNames<Image::From> {
    static constexpr std::pair<const char*, Image::From> all[] = {{"left", Image::From::left},
                                                                  {"right", Image::From::right},
                                                                  {"bottom", Image::From::bottom},
                                                                  {"top", Image::From::top}};
};

}  // namespace engine
