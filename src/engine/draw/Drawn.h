#pragma once
#include "engine/draw/Smooth.h"
#include "engine/object/Object.h"

namespace engine {

// What a camera sees of an object. Drawn by order, then by z from far (high) to near, then as the scene lists
// them. Whatever is shown and enabled is found when a picture is drawn; there is nothing to register.
class Drawn : public Component {
public:
    void describe(Fields& f) override;
    // The paper edge around it, which lies under all else of the same sticker; always called before `draw`.
    virtual void drawEdge(Painter&) {}
    virtual void draw(Painter& painter) = 0;

    // Where to draw it: its object's place, smoothed between two steps when there is a window.
    Affine place() const { return Smooth::placeOf(object()); }
    // How far away it is, for those of the same order.
    virtual float depth() const { return object().position().z; }
    int order() const { return _order; }
    void setOrder(int order) { _order = order; }

protected:
    int _order = 0;
};

// A component with this draws everything on and below its object itself, like a sticker or a widget canvas.
// The scene passes over what is there.
class DrawsBelow {
public:
    virtual ~DrawsBelow() = default;
};

// What is to be drawn of these objects and of all that lies below them, in its order.
std::vector<Drawn*> drawnOf(const std::vector<Object*>& objects);
// The same for one object whose own DrawsBelow is the one that asks.
std::vector<Drawn*> drawnBelow(const Object& object);
void draw(Painter& painter, const std::vector<Drawn*>& all);
Color paperEdge(float opacity);  // the colour of all sticker edges

}  // namespace engine
