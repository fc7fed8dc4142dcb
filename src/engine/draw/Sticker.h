#pragma once
#include "engine/draw/Drawn.h"

namespace engine {

// Makes everything on and below its object one sticker: it is drawn as a whole, first all paper edges, then
// all parts in their order. What is put below it later, a weapon in the hand, becomes a part of it; so does
// another sticker.
class Sticker : public Drawn, public DrawsBelow {
public:
    void drawEdge(Painter& painter) override;
    void draw(Painter& painter) override;
};

}  // namespace engine
