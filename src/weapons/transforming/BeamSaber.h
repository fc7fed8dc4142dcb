#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Shines when it is ready. During the skill its light is much longer, and hard: it hurts whoever is in it and holds him where he stands. What
// the light does says the `AreaHit` on the skill's effect.
class BeamSaber : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    void shine(bool on, float size);

    float _skillScale = 2;                    // of the light
    Ref<Object> _objCDSaber, _objSkillSaber;  // switched off, switched on
    Ref<Object> _light;
};

}  // namespace Game
