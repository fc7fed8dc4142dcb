#pragma once
#include "engine/draw/Drawn.h"

namespace engine {

// A layer of scenery behind a map. Its picture stands on the object's place with the middle of its lower
// side, one unit of the file as large as a pixel of the usual view. The further away it is, the less it moves
// and grows when the camera does. On wide screens it is scaled up, never stretched. Beyond its sides it goes
// on mirrored, below its lower side with its last colours. One that fills the camera's frame to the top goes
// on upwards too, where a narrow screen shows more.
class Backdrop : public Drawn {
public:
    void describe(Fields& f) override;
    void draw(Painter& painter) override;

    const Picture* picture = nullptr;
    Color color;
    float distance = 1;     // 0: moves with the scene, 1: stands still on the screen
    float eyeLevel = 7.5f;  // how high above this place the camera is when all is seen as it was drawn

private:
    void paint(Painter& painter, const Box& view) const;
    void goOnUpwards(Painter& painter, Box box, float by, const Affine& place, const Look& look) const;
};

}  // namespace engine
