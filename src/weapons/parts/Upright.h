#pragma once
#include "engine/prelude.h"

namespace Game {

// Keeps its object from turning with what it hangs on: a sign that has to be read. In a mirrored weapon it
// looks to the left.
class Upright : public Component {
public:
    void lateFrame() override { object().setRotation(Rotation::aboutZ(object().scale().y < 0 ? 180 : 0)); }
};

}  // namespace Game
