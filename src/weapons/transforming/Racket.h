#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Swings by itself for a while: a steady force on its flat side whirls it round its fighter, down before him,
// whichever way he aims.
class Racket : public TimedSkill {
public:
    void describe(Fields& f) override;
    void created() override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    float _speed = 9000;                      // the force, in newton for one second
    float _whirlingMass = 1, _usualMass = 1;  // kilograms: a light one turns faster, and drags him less
    Ref<Object> _afterEffect;                 // shown when the skill has ended
};

}  // namespace Game
