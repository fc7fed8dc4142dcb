#pragma once
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

// A fist for each hand. The right one follows the stick, too, and the skill is a hail of more of them around
// the left one. Those on their way fly on when it is over, and while he is disarmed; the rest of the hail
// waits for him then.
class OnePunch : public SummoningWeapon {
public:
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void OnDisarm() override;
    void ExitDisarm() override;

protected:
    void undoSkill() override;
    void SetSkillActive(bool active) override { TimedSkill::SetSkillActive(active); }

private:
    void pauseHail(bool paused);
};

}  // namespace Game
