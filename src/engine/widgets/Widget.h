#pragma once
#include "engine/base/Box.h"
#include "engine/object/Object.h"

namespace engine {

class Graphic;

// How something is seen and felt, as parents pass it on to their children: alpha, clipping and so on.
struct View {
    float alpha = 1;
    bool touched = true;   // fingers notice it
    bool usable = true;    // controls react
    bool control = false;  // it belongs to one,
    bool pressed = false;  // on which a finger lies
    Vec2 shift;            // down with the control that it lies on
    Box clip;              // what shows, on the screen
    int order = 0;         // of its canvas

    bool isHeld() const { return pressed && usable; }
    bool isOff() const { return control && !usable; }
};

// Everything that takes part in how a canvas looks and feels. See Graphic for what is drawn, Control for what
// is pressed.
class Widget : public Component {
public:
    virtual void adjust(View&) const {}          // for its object and all below
    virtual void adjustChildren(View&) const {}  // for all below only
    virtual Graphic* graphic() { return nullptr; }
};

}  // namespace engine
