#pragma once
#include "engine/object/Fields.h"

namespace engine {

// One finger on the screen; the mouse is a finger too. Places are units of the screen, see Screen.
struct Touch {
    int finger = 0;  // the same from down to up
    Vec2 position;
    Vec2 movement;  // since its last event
    Vec2 start;     // where it came down

    void describe(Fields& f) {
        f("finger", finger)("position", position)("movement", movement)("start", start);
    }
};

// A component that hears of fingers on its object. The topmost widget under a finger that can be touched gets
// it; if nothing on its object listens, the nearest object above it that does. From then on the finger
// belongs to that object, wherever it goes. Two press nothing, and can only push a list: one that stops it
// while it runs, and the second half of a double tap when something else has come under it.
//
// A finger leaves whoever is hidden, disabled or destroyed. There is no up then: `disabled` is the place to
// let go.
class TouchTarget {
public:
    virtual ~TouchTarget() = default;
    virtual void touchDown(const Touch&) {}
    virtual void touchUp(const Touch&) {}
    // It came up where it went down, and nobody else took it for a drag. After touchUp.
    virtual void touchClick(const Touch&) {}
    // The finger slid off, or back again.
    virtual void touchOver(bool /*over*/) {}
    // It is held, not pressed, like a stick: the second half of a double tap is for it, and a finger that
    // stays while it is hidden.
    virtual bool isGrip() const { return false; }
};

// A component that can be dragged. The first one takes the drag that wants it, from the touched widget
// upwards. If that is another object than the one that got the down, the latter gets its up at once, and no
// click: scrolling presses nothing.
class DragTarget {
public:
    virtual ~DragTarget() = default;
    virtual void touchDrag(const Touch&) = 0;
    virtual void touchDragEnd(const Touch&) {}
    // Asked at each movement, until someone wants it.
    virtual bool wantsDrag(const Touch&) const { return true; }
    // A finger came down on it or on something inside; answers whether it came only to stop it. Then nothing
    // inside gets it.
    virtual bool touchNear(const Touch&) { return false; }
    // The mouse wheel turned over it, to the right and away from the player; answers whether that was for it.
    virtual bool touchWheel(Vec2 /*turns*/) { return false; }
};

// A component that can have the keyboard for itself; see Input::setFocus.
class KeyTarget {
public:
    virtual ~KeyTarget() = default;
    virtual void typed(const std::string& text) = 0;
    virtual void keyPressed(const std::string& key) = 0;  // again and again while it is held
    virtual void focusLost() {}
};

}  // namespace engine
