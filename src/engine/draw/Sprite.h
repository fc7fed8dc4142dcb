#pragma once
#include "engine/draw/Drawn.h"

namespace engine {

enum class SpriteMode { simple, sliced, tiled };
template <> struct EnumNames<SpriteMode> {
    static constexpr std::pair<const char*, SpriteMode> all[] = {
        {"simple", SpriteMode::simple}, {"sliced", SpriteMode::sliced}, {"tiled", SpriteMode::tiled}};
};

// A picture on an object. In the sliced and tiled modes it fills `size`, measured from the object's place as
// the picture's origin divides it.
class Sprite : public Drawn {
public:
    void describe(Fields& f) override;
    void drawEdge(Painter& painter) override;
    void draw(Painter& painter) override;
    // Its shape in one plain colour, grown by `rim` units: a flash over it, a glow around it.
    void drawShape(Painter& painter, Color shape, float rim) const;

    const Picture* picture = nullptr;
    Color color;
    bool flipX = false, flipY = false;
    Vec2 size{1, 1};
    SpriteMode mode = SpriteMode::simple;
    // The width of its sticker edge in world units; all edges below the same `Sticker` are drawn before all
    // its sprites.
    float edge = 0;

private:
    void paint(Painter& painter, const Look& look) const;
};

}  // namespace engine
