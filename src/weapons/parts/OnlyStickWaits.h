#pragma once
#include "weapons/parts/TimedSkill.h"

#include <utility>

namespace Game {

// A weapon that is ready when a round begins. The first wait holds back the stick, but not the skill button,
// and no sign tells that it is over: the sign is lit from the start if the template says so, and else only
// after the first use.
template <class Skill> class OnlyStickWaits : public Skill {
public:
    void describe(Fields& f) override {
        Skill::describe(f);
        f("_litWhenNew", _litWhenNew)("_litAfterReset", _litAfterReset);
    }
    void ResetWeapon() override {
        Skill::ResetWeapon();
        _lightsUp = _litAfterReset;
    }
    void step() override {
        if (this->_dirPlayer) lightUp();
        Skill::step();
    }
    void TakeSkill() override {
        if (!this->isDisarmed() && std::exchange(_stickWaits, false)) {
            lightUp();
            this->_isStateCooling = false;
        }
        Skill::TakeSkill();
    }

protected:
    void startRound() override {
        Skill::startRound();
        _stickWaits = true;
        _lightsUp = _litWhenNew;
    }
    void OnSkillReady() override {
        if (!std::exchange(_stickWaits, false)) Skill::OnSkillReady();
    }

    bool _stickWaits = false;  // what runs is the first wait

private:
    void lightUp() {
        if (std::exchange(_lightsUp, false) && this->decides()) Skill::OnSkillReady();
    }

    bool _litWhenNew = false, _litAfterReset = false;
    bool _lightsUp = false;  // in the next step, when every device has the weapon
};

}  // namespace Game
