#pragma once
#include "engine/widgets/Widget.h"

#include <vector>

namespace engine {

class Drawn;
class Painter;
class WidgetCanvas;

// All canvases of the running game: draws them over the scene and finds what a finger touches, one the exact
// reverse of the other.
class Canvases {
public:
    Canvases();

    void draw(Painter& painter);
    // The topmost object that can be touched at a point; nothing when the finger reaches the scene.
    Object* touched(Vec2 point);
    // How an object is seen and felt now, by all that surrounds it.
    static View viewOf(const Object& object);

private:
    friend class WidgetCanvas;
    struct Seen {
        Graphic* graphic;
        Drawn* drawn;  // instead of a graphic
        View view;
    };
    std::vector<Seen> look();
    void look(Object& object, View view, std::vector<Seen>& seen);

    std::vector<Ref<WidgetCanvas>> _all;
    std::vector<Component*> _parts;  // of the objects that are being looked at
};

}  // namespace engine
