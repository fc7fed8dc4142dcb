#pragma once
#include "engine/widgets/Graphic.h"

#include <functional>
#include <vector>

namespace engine {

// Shows the widgets below it on the screen, over the scene. Its own place is the screen's lower left corner, or the room of its
// Rect. A canvas within another may have an order of its own: it is then drawn after all of lower order and touched before
// them, wherever it stands in the tree, and nothing around it cuts it off. Dialogs and notices lie over later pages this way.
class Canvas : public Widget {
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
};

// All canvases of the running game.
class Canvases {
public:
    Canvases();

    void draw(Painter& painter);
    // The topmost object at a point of the screen that can be touched.
    Object* touched(Vec2 point);
    // What surrounds an object's own widgets now.
    static View viewOf(const Object& object);

private:
    friend class Canvas;
    struct Seen {
        Graphic* graphic;
        View view;
    };
    std::vector<Seen> look();
    void look(Object& object, View view, std::vector<Seen>& seen);

    std::vector<Ref<Canvas>> _all;
    std::vector<Widget*> _widgets;  // of the objects that are being looked at
};

}  // namespace engine
