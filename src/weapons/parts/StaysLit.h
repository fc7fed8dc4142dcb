#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// A weapon whose ready sign outlasts the round: one that was lit stays lit while he waits at the start of the next.
template <class Skill> class StaysLit : public Skill {
public:
    void ResetWeapon() override {
        const bool wasLit = this->_readyEffect->ownFlag();
        Skill::ResetWeapon();
        if (wasLit) this->SetReadyEffectActive(true);
    }
};

}  // namespace Game
