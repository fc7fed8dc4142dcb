#pragma once
#include "weapons/thrown/BulletPokemon.h"

namespace Game {

// Sweeps its breath up and down while it acts, each time from where its template has it.
class BulletCharmander : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void disabled() override;

protected:
    void SetSkillActive(bool active) override;

private:
    float _rotateSpeed = 0.6f;  // seconds for one way
    float _rateteAngle = 50;    // degrees from end to end
    Ref<Object> _tranCollider;  // the breath
};

}  // namespace Game
