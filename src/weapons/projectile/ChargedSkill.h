#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/physics/Collider.h"

namespace Game {

// A skill that has to be charged: that is the last part of its cool-down, and players see and hear it. Until
// it begins to charge, the weapon touches nothing. Where he has let it sink into the ground meanwhile, he
// first draws it out: the ground would fling him up.
class ChargedSkill : public TimedSkill {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    virtual void SetCharging(bool charging);  // seen by everybody
    void SetSkillActive(bool active) override;
    bool isCharging() const { return _isCharging; }

    float _accumulateCD = 3;  // seconds
    Ref<Collider> _collider;
    Ref<Object> _chargeEffect;

private:
    bool isInGround() const;

    const Sound* _chargeClip = nullptr;
    bool _isCharging = false;
};

}  // namespace Game
