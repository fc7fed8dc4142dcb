#pragma once
#include "engine/draw/Drawn.h"
#include "engine/widgets/Widget.h"

namespace engine {

// Shows the widgets below it on the screen, over the scene; "Canvas" in templates. It is as large as the
// screen, or as its Rect. A canvas within another may have an order of its own: it is then drawn after all of
// lower order and touched before them, wherever it stands in the tree, and nothing around it cuts it off. So
// dialogs and notices lie over pages that come later. Sprites, particles and lines below a canvas are drawn
// with its widgets, in its units; their order adds to the canvas's.
class WidgetCanvas : public Widget, public DrawsBelow {
public:
    void describe(Fields& f) override { f("order", order); }
    void enabled() override;
    void adjust(View& view) const override;

    int order = 0;
};

// Fades everything below it, and says whether it can be used or touched at all.
class CanvasGroup : public Widget {
public:
    void describe(Fields& f) override {
        f("alpha", alpha)("interactable", interactable)("touchable", touchable);
    }
    void adjust(View& view) const override;

    float alpha = 1;
    bool interactable = true;
    bool touchable = true;  // else fingers reach what is behind
};

// Cuts off what its children have outside of its object's room.
class Mask : public Widget {
public:
    void adjustChildren(View& view) const override;
    // The upright box around an object's room, on the screen.
    static Box around(const Object& object);
};

}  // namespace engine
