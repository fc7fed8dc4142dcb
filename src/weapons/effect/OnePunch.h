#pragma once
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

// A fist for each hand. The right one follows the stick, too, and the skill is a hail of more of them around the left one.
// Those on their way fly on when it is over.
class OnePunch : public SummoningWeapon {
public:
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void undoSkill() override { _objSkills.at(0)->hide(); }
    void SetSkillActive(bool active) override { TimedSkill::SetSkillActive(active); }
};

}  // namespace Game
