#pragma once
#include "weapons/parts/Follower.h"

namespace Game {

// The ice around a frozen fighter. It follows him where the match is decided; other devices see it where it
// is streamed.
class FrozenImg : public Follower {
public:
    void SetEnemy(Object& enemy) {
        target = &enemy;  // his chest
        step();
    }
    void Hide() {
        target = nullptr;
        object().hide();
    }
};

}  // namespace Game
