#pragma once
#include "weapons/thrown/BulletPokemon.h"

#include "engine/sound/Sound.h"

namespace Game {

// Sparks around itself while it acts: whoever gets into the sparks is stung and stiff for a moment. They need a while after each.
class BulletPikachu : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;

protected:
    void OnStep() override { _curTriggerTime -= Clock::step; }

private:
    void PlaySting();

    float _damage = 0.03f;  // parts of a full health bar, before the struck part's share
    float _palsyTime = 0.1f, _triggerTime = 0.5f;  // seconds
    float _curTriggerTime = 0;                     // until they can sting again
    const Sound* _clipFire = nullptr;
};

}  // namespace Game
