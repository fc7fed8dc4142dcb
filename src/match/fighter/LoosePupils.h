#pragma once
#include "engine/base/Vec.h"

// Googly eyes: the pupils are loose and swing to where something draws them, a moment late and a little too
// far. Whoever has a face keeps one of these and puts both pupils so far from the middle of their eyes.
class LoosePupils {
public:
    // After so many seconds more, drawn towards `wanted`; they stop at `travel` from the middle.
    engine::Vec2 swing(engine::Vec2 wanted, float travel, float seconds);

private:
    engine::Vec2 _slide, _speed;
};
