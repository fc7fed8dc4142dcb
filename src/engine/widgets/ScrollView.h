#pragma once
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Touch.h"

namespace engine {

class Rect;

// A window on something larger, that fingers push about and the mouse wheel turns. What is outside of its
// room is cut off. Let go in motion, the content glides on until a finger stops it; pushed past its end, it
// comes back. Neither that finger nor a drag presses what lies below. The content is an ordinary Rect that
// code may also place itself; usually it has a layout and a FitContent.
//
//     "ScrollView": {"content": "./cells", "across": false}
class ScrollView : public TouchCatcher, public DragTarget {
public:
    void describe(Fields& f) override;
    void adjustChildren(View& view) const override;
    void disabled() override;
    void frame() override;

    bool touchNear(const Touch& touch) override;
    bool wantsDrag(const Touch& touch) const override;
    void touchDrag(const Touch& touch) override;
    void touchDragEnd(const Touch& touch) override;
    bool touchWheel(Vec2 turns) override;

    // Where it stands, from 0 at the left and the bottom to 1 at the right and the top.
    Vec2 place() const;
    void setPlace(Vec2 place);
    Rect* content() const { return _content; }

    bool across = false, down = true;  // the ways it can be pushed
    bool glides = true;

private:
    Box box() const;  // of the content, in the object's own units
    Vec2 outside() const;
    void push(Vec2 by);

    Ref<Rect> _content;
    Vec2 _speed, _pushed;  // units a second; since the last frame
    bool _held = false;
};

}  // namespace engine
