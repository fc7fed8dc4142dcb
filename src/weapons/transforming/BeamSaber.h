#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Shines when it is ready. During the skill it is twice as large and passes through bodies, and its light is
// hard: it hurts each part that gets into it. That says the `EntryHit` on the skill's effect.
class BeamSaber : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    void shine(bool on);

    float _skillScale = 2;
    Ref<Object> _objCDSaber, _objSkillSaber;  // switched off, switched on
};

}  // namespace Game
