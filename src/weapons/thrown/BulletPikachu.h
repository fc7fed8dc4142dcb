#pragma once
#include "weapons/thrown/BulletPokemon.h"

namespace Game {

// Whoever gets into its trigger is stiff for a moment. It needs a while after each, which passes only while
// it acts.
class BulletPikachu : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;

protected:
    void OnStep() override;

private:
    float _palsyTime = 0.1f, _triggerTime = 0.5f;  // seconds
    float _curTriggerTime = 0;                     // until it can sting again
};

}  // namespace Game
