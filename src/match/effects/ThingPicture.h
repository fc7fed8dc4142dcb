#pragma once
#include "engine/prelude.h"
#include "engine/widgets/Graphic.h"

namespace engine {
class Picture;
}

// A weapon, a suit or an item, as large as the room of its object allows. Long things lean, so that they fill
// a square cell; what a suit has on its head is shown on a fighter's head. Without a picture it is a wrapped
// gift. It goes by the picture alone, as the managers and the item records give it:
//
//     "ThingPicture": {"picture": "Pictures/Weapons/fish", "edge": 3}
class ThingPicture : public Graphic {
public:
    ThingPicture() { touchable = false; }
    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;

    const Picture* picture = nullptr;
    float edge = 0;  // width of its sticker edge
    Color skin;      // of the head below a suit's hat
};
