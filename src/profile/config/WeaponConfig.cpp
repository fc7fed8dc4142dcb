#include "profile/config/WeaponConfig.h"

#include "profile/config/Rows.h"

const WeaponConfig::Weapon& WeaponConfig::getWeapon(int index) const {
    return rowAt(weapons, index);
}

int WeaponConfig::CompareTo(int a, int b) const {
    const int first = getWeapon(a).index, second = getWeapon(b).index;
    return (first > second) - (first < second);
}
