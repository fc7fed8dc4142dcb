#pragma once
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/setSliding.h"

namespace Game {

// A weapon that leaves the hand lies on the layer of its fighter's bullets. Back on its own, it passes until
// nobody is inside it.
inline void lieAsBullet(Object& weapon, bool thrown) {
    SolidWhenFree& solid = *weapon.get<SolidWhenFree>();
    solid.stopPassing();
    const int layer = thrown ? NewWeaponManager::GetBulletLayer(weapon.layer())
                             : NewWeaponManager::GetWeaponLayer(weapon.layer());
    if (layer == 0) return;  // it lies there already
    weapon.setLayer(layer);
    setSliding(weapon, !thrown);
    if (!thrown) solid.pass();
}

}  // namespace Game
