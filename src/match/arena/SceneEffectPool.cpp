#include "match/arena/SceneEffectPool.h"

#include "match/arena/SceneEffect.h"

#include <algorithm>

namespace {
const Registered<SceneEffectPool> registered("SceneEffectPool");
}

void SceneEffectPool::ShowEffect(Vec3 position, Vec3 effectSize, Rotation rotation) {
    const Ref<Particles> effect = takeEffect();
    Object& shown = effect->object();
    shown.setPosition(position);
    shown.setRotation(rotation);
    shown.setLocalScale(effectSize);
    shown.show();
    effect->play();
    _playingEffectList.push_back(effect);
}

Ref<Particles> SceneEffectPool::takeEffect() {
    if (_stopEffectList.empty()) {
        Particles* made = instantiate(_particleSystemTemplate.get(), &object());
        made->object().add<SceneEffect>().watch(*this, *made);
        return made;
    }
    const Ref<Particles> last = _stopEffectList.back();
    _stopEffectList.pop_back();
    return last;
}

void SceneEffectPool::HideEffect(Particles* effect) {
    const auto at = std::find(_playingEffectList.begin(), _playingEffectList.end(), effect);
    if (!effect || at == _playingEffectList.end()) return;
    _stopEffectList.push_back(*at);
    _playingEffectList.erase(at);
}
