#pragma once
#include "match/controls/IWeapon.h"
#include "match/state/Announcing.h"

// Any weapon, as the match and the skill button see it.
class WeaponObject : public Announcing, public IWeapon {
public:
    virtual void SetWeaponColor(Color, int /*colorIndex*/) {}  // of its fighter, for those that wear it
};
