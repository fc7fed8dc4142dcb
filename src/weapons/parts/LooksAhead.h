#pragma once
#include "engine/prelude.h"

#include <cmath>
#include <utility>

namespace Game {

// Mirrors its object while that moves to the left: the picture of a creature, which looks to the right. It
// sees by itself where it goes, on every device.
class LooksAhead : public Component {
public:
    void enabled() override { _x = object().position().x; }
    void lateFrame() override {
        constexpr float standing = 0.01f;  // units a frame
        const float way = object().position().x - std::exchange(_x, object().position().x);
        if (std::abs(way) < standing) return;
        const Vec3 size = object().localScale();
        object().setLocalScale({std::copysign(size.x, way), size.y, size.z});
    }

private:
    float _x = 0;  // in the last frame
};

}  // namespace Game
