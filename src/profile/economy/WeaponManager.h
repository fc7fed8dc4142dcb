#pragma once
#include "engine/prelude.h"

#include <vector>

namespace Weapon {

// Which weapons the player owns.
class WeaponManager {
public:
    static WeaponManager& getInstance() { return the<WeaponManager>(); }
    void load();

    std::vector<int> getDefaultWeapons() const;  // what everybody has from the start
    bool isLocked(int weaponNum) const;
    void unlock(int weaponNum);
    // Without disabled ones, in the order in which players see them.
    std::vector<int> getUnlockedWeapoinList(bool isWifi) const;

    Event<int> weaponUnlockEvent;

private:
    std::vector<int> unlockedList;  // in the order in which they were won
};

}  // namespace Weapon
