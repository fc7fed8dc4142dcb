#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/prelude.h"

namespace engine {
class Rect;
}

// The large button that begins something. It stays down for a moment after a press, and only then, or at
// once, says `goEvent`; presses meanwhile are ignored. It goes by game time: whoever stops the clock holds it
// down. The template is Prefabs/Widgets/StartButton.
class StartButton : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void btnGo();
    void release();

    BoundEvent<> goEvent;

private:
    void showPressed(bool pressed);

    Ref<Object> imgClick, imgClicked;  // its two faces: up and down
    Ref<Rect> _tranText;               // sinks with the face
    bool _isClicked = false;
    bool _immediateTrigger = false;
};
