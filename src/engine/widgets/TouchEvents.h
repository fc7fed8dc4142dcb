#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/object/Object.h"
#include "engine/widgets/Touch.h"

namespace engine {

// Hands on the fingers on its object to whoever listens, in templates or in code. For what is no button: a
// picture that is tapped, an area that notices the first touch. It takes drags only when someone listens to
// them.
//
//     "TouchEvents": {"click": "changeColor"}
class TouchEvents : public Component, public TouchTarget, public DragTarget {
public:
    void describe(Fields& f) override;
    void touchDown(const Touch& t) override { down.raise(t); }
    void touchUp(const Touch& t) override { up.raise(t); }
    void touchClick(const Touch& t) override { click.raise(t); }
    bool wantsDrag(const Touch&) const override { return drag.hasListeners(); }
    void touchDrag(const Touch& t) override { drag.raise(t); }

    BoundEvent<Touch> down, up, click, drag;
};

}  // namespace engine
