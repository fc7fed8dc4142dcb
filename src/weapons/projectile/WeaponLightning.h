#pragma once
#include "weapons/projectile/StrikingWeapon.h"

namespace Game {

// Calls lightning down on the nearest enemy's head, or on where that was a second ago.
class WeaponLightning : public StrikingWeapon {
public:
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
};

}  // namespace Game
