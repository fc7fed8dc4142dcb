#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Pushes itself on, to the side that he aims at, and drags its fighter along. Its cup sticks to the first
// face that it meets and takes it for a walk; see `PlungerTrigger`.
class Plunger : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStep() override;

private:
    float _speed = 9000;  // the force, in newton for one second
};

}  // namespace Game
