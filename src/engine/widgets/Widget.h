#pragma once
#include "engine/base/Box.h"
#include "engine/object/Object.h"

namespace engine {

class Graphic;

// How something is seen and felt, as those around it have it: alpha, clipping and so on, from parent to child.
struct View {
    float alpha = 1;
    bool usable = true;   // controls react
    bool touched = true;  // fingers notice it
    bool pressed = false;
    bool off = false;  // it belongs to a control that can't be used
    Vec2 shift;        // down with the pressed control that it lies on
    Box clip;          // what shows, on the screen
    int order = 0;     // of its canvas
};

// Everything that takes part in how a canvas looks and feels. See Graphic for what is drawn, Control for what is pressed.
class Widget : public Component {
public:
    virtual void adjust(View&) const {}          // for its object and all below
    virtual void adjustChildren(View&) const {}  // for all below only
    virtual Graphic* graphic() { return nullptr; }
};

}  // namespace engine
