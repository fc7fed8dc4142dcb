#pragma once
#include "engine/draw/Painter.h"
#include "engine/object/Object.h"

namespace engine {

// What the scene's camera sees of an object. Drawn by order, then by z from far (high) to near, then as the scene lists them.
class Drawn : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;
    virtual void draw(Painter& painter) = 0;

    int order() const { return _order; }
    void setOrder(int order) { _order = order; }

protected:
    int _order = 0;
};

enum class SpriteMode { simple, sliced, tiled };
template <> struct EnumNames<SpriteMode> {
    static constexpr std::pair<const char*, SpriteMode> all[] = {
        {"simple", SpriteMode::simple}, {"sliced", SpriteMode::sliced}, {"tiled", SpriteMode::tiled}};
};

// A picture on an object. In the sliced and tiled modes it fills `size`, measured from the object's place as the
// picture's origin divides it.
class Sprite : public Drawn {
public:
    void describe(Fields& f) override;
    void draw(Painter& painter) override;

    const Picture* picture = nullptr;
    Color color;
    bool flipX = false, flipY = false;
    Vec2 size{1, 1};
    SpriteMode mode = SpriteMode::simple;
    // The width of its sticker edge in world units; all edges below the same `Sticker` are drawn before all its sprites.
    float edge = 0;
};

// Makes everything below its object one sticker: it is drawn as a whole, first all paper edges, then all parts in their order.
class Sticker : public Drawn {
public:
    void draw(Painter& painter) override;
};

}  // namespace engine
