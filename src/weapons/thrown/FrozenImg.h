#pragma once
#include "engine/prelude.h"

namespace Game {

// The ice around a frozen fighter. It follows him where the match is decided; other devices see it where it is streamed.
class FrozenImg : public Component {
public:
    void step() override {
        if (_enemy) object().setPosition(_enemy->position2());
    }
    void SetEnemy(Object& enemy) {
        _enemy = &enemy;
        step();
    }
    void Hide() {
        _enemy = nullptr;
        object().hide();
    }

private:
    Ref<Object> _enemy;  // his chest
};

}  // namespace Game
