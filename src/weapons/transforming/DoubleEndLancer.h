#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// For both hands. It turns so fast that only a wheel is seen, which hurts whoever comes near; nothing can stop it then. What the wheel does
// says the `AreaHit` on the skill's effect.
class DoubleEndLancer : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void SetSkillActive(bool active) override;

private:
    Ref<Object> _picture;  // at rest
};

}  // namespace Game
