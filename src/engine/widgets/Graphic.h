#pragma once
#include "engine/base/Rotation.h"
#include "engine/widgets/Widget.h"

namespace engine {

class Painter;

// Something that a canvas shows in the room of its object: a picture, a text. Children are drawn over their
// parents, later ones over earlier ones; depth doesn't count. What can be touched keeps fingers away from all
// below it.
class Graphic : public Widget {
public:
    void describe(Fields& f) override;
    Graphic* graphic() final { return this; }

    // `place` puts the object's own units on the screen.
    virtual void draw(Painter& painter, const Affine& place, const View& view) = 0;
    // The size of a picture; nothing for what has none of its own. A Rect without a size takes it over.
    virtual Vec2 naturalSize() const { return {}; }
    // What it would take up within this width, or with 0 by itself.
    virtual Vec2 contentSize(float /*width*/) const { return naturalSize(); }
    // Whether a finger there, in the object's own units, is on it.
    virtual bool covers(Vec2 own) const;

    Color color;
    bool touchable = true;
    bool grey = false;  // without its colours, for what can't be had yet
};

// Draws nothing, but can be touched. Keeps fingers off what is below, or makes a target larger than it looks.
class TouchCatcher : public Graphic {
public:
    void draw(Painter&, const Affine&, const View&) override {}
};

}  // namespace engine
