#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Pushes itself on, always to where it points, and drags its fighter along. Its cup sticks to the first face that it meets and takes it for a
// walk; see `PlungerTrigger`.
class Plunger : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStep() override;

private:
    float _speed = 9000;  // the force, in newton for one second
};

}  // namespace Game
