#pragma once
#include "engine/draw/Painter.h"
#include "engine/object/Object.h"

namespace engine {

// Looks at the scene from where its object is. Without turning or depth: it shows a box around its place that
// is twice `size` high and as wide as the screen makes it, or with a `lift` a higher part of the scene. Each
// answer is for this very moment, moved and resized included, and holds without a window too. Points on the
// screen are pixels from its top left corner, as touches have them.
class Camera : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;

    float size = 7.5f;  // half the height that it shows, in units
    float lift = 0;     // how far the picture's middle is above its place, in parts of `size`
    Color background;   // behind everything
    // Width by height. A narrower screen shows as much to the sides as this one would, and more above. 0: it
    // shows less.
    float narrowest = 0;
    float leastSize = 0;  // of one that zooms; pictures are made for it

    Box view() const;
    Box framed() const;  // without what a narrow screen shows above
    // Gives the painter its view, for things that zoom along fully or, at a distance of 1, not at all.
    void aim(Painter& painter, float distance = 0) const;
    Vec2 toScreen(Vec2 world) const;
    Vec2 toWorld(Vec2 screen) const;

    static Camera* ofScene();  // the one that was shown first; nothing when there is none
};

}  // namespace engine
