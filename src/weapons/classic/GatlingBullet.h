#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"

// The look of a peppercorn: it leaves the mill white-hot and darkens on its way.
class GatlingBullet : public Component {
public:
    void describe(Fields& f) override { f("spriteRenderer", spriteRenderer)("targetColor", targetColor); }
    void enabled() override { spriteRenderer->color = {}; }
    void step() override;

private:
    Ref<Sprite> spriteRenderer;
    Color targetColor;
};
