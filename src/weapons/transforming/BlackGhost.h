#pragma once
#include "weapons/transforming/BaseBallBat.h"

namespace Game {

// There are two of it: while the skill lasts, a harder one that hangs on his back takes the place of the one in his hand.
class BlackGhost : public BaseBallBat {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

protected:
    void SetSkillActive(bool active) override;

private:
    Ref<Object> _objOtherSword;  // on his back
};

}  // namespace Game
