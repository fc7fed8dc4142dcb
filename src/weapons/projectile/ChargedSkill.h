#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// A skill that has to be charged: that is the last part of its cool-down, and players see and hear it.
class ChargedSkill : public TimedSkill {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    virtual void SetCharging(bool charging);  // seen by everybody
    bool isCharging() const { return _isCharging; }

    float _accumulateCD = 3;  // seconds

private:
    Ref<Object> _chargeEffect;
    const Sound* _chargeClip = nullptr;
    bool _isCharging = false;
};

}  // namespace Game
