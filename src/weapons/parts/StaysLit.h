#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// A weapon whose ready sign outlasts the round: if lit, it stays so while he waits at the next one's start.
template <class Skill> class StaysLit : public Skill {
public:
    void ResetWeapon() override {
        const bool wasLit = this->_readyEffect->ownFlag();
        Skill::ResetWeapon();
        if (wasLit) this->SetReadyEffectActive(true);
    }
};

}  // namespace Game
