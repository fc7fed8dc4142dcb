#include "match/arena/SceneEffect.h"

#include "match/arena/SceneEffectPool.h"

namespace {
const Registered<SceneEffect> registered("SceneEffect");
}

void SceneEffect::watch(SceneEffectPool& pool, Particles& effect) {
    effectPool = &pool;
    effect.stopped.add(this, &SceneEffect::onStopped);
}

void SceneEffect::onStopped() {
    object().hide();
    effectPool->HideEffect(object().get<Particles>());
}
