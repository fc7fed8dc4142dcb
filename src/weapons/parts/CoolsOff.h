#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"

namespace Game {

// The look of a shot that leaves white-hot and takes its own colour on its way.
class CoolsOff : public Component {
public:
    void describe(Fields& f) override { f("spriteRenderer", spriteRenderer)("targetColor", targetColor); }
    void enabled() override { spriteRenderer->color = {}; }
    void step() override;

private:
    Ref<Sprite> spriteRenderer;
    Color targetColor;
};

}  // namespace Game
