#pragma once
#include "match/fighter/BaseAbnormalState.h"

namespace engine {
class Particles;
class Sound;
}  // namespace engine

// A place that does something to whoever gets into it: jam that makes him stiff. Every part of him that comes
// in counts anew.
class MapAbnormalState : public Announcing {
public:
    void describe(Fields& f) override;
    void created() override;
    void triggerEnter(Collider& other) override;

    AbnormalType abnormalType = AbnormalType::Dizzy;
    float time = 0;  // seconds that it lasts

private:
    void PlayEffect(Vec2 at);

    float _damage = 0;  // of a full health bar, for each part
    Ref<Particles> _effect;
    const Sound* _effectAudioClip = nullptr;  // heard with the effect only
};
