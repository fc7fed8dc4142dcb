#pragma once
#include "engine/prelude.h"

namespace Game {

// Keeps its object from turning with what it hangs on: a sign that has to be read.
class Upright : public Component {
public:
    void lateFrame() override { object().setRotation({}); }
};

}  // namespace Game
