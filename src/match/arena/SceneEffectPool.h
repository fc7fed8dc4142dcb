#pragma once
#include "engine/prelude.h"

#include "engine/draw/Particles.h"

#include <vector>

// Plays one effect of a map as often as it is asked for. What has played to its end is used again, the latest
// first, so that nothing is made during play after the first times.
class SceneEffectPool : public Component {
public:
    void describe(Fields& f) override { f("_particleSystemTemplate", _particleSystemTemplate); }

    void ShowEffect(Vec3 position) { ShowEffect(position, {1, 1, 1}, {}); }
    void ShowEffect(Vec3 position, Vec3 effectSize, Rotation rotation);
    void HideEffect(Particles* effect);  // it is free again

private:
    Ref<Particles> takeEffect();

    Ref<Particles> _particleSystemTemplate;
    std::vector<Ref<Particles>> _playingEffectList, _stopEffectList;
};
