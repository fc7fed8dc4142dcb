#pragma once
#include "engine/prelude.h"

#include "match/controls/IWeapon.h"

// Any weapon, as the match and the skill button see it.
class WeaponObject : public Component, public IWeapon {
public:
    virtual void SetWeaponColor(Color, int /*colorIndex*/) {}
};
