#pragma once
#include "engine/prelude.h"

class SceneEffectPool;
namespace engine {
class Particles;
}

// One effect of a pool: hides when it has played to its end, and goes back.
class SceneEffect : public Component {
public:
    void watch(SceneEffectPool& pool, Particles& effect);

    Ref<SceneEffectPool> effectPool;

private:
    void onStopped();
};
