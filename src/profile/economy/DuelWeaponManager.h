#pragma once
#include "engine/prelude.h"

#include <vector>

namespace Weapon {

// The weapons that the player takes into ranked play: all that are owned and not disabled.
class DuelWeaponManager {
public:
    static DuelWeaponManager& getInstance() { return the<DuelWeaponManager>(); }

    bool isUsed(int weaponNum) const;
    int getRankWeapon() const;  // a random one
    // Whether there are not too many; stores nothing.
    bool setRankUsedWeapons(const std::vector<int>& ids) const;
};

}  // namespace Weapon
