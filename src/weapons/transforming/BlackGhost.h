#pragma once
#include "weapons/parts/StaysLit.h"

namespace Game {

// There are two of it: while the skill lasts, a longer and harder one from his back takes the place of the
// one in his hand. He keeps that one when he is disarmed.
class BlackGhost : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

protected:
    void SetSkillActive(bool active) override;

private:
    Ref<Object> _objSword;                // the picture of the first
    Ref<Object> _objOtherSword;           // the other one on his back
    Ref<AnchoredJoint> _otherSwordJoint;  // and in his hand
};

}  // namespace Game
