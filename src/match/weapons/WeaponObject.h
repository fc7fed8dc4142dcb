#pragma once
#include "engine/prelude.h"

// Any weapon, as the match and the skill button see it.
class WeaponObject : public Component {
public:
    virtual void TakeSkill() {}  // fires it, from the skill button
    virtual void SetWeaponColor(Color, int /*colorIndex*/) {}
};
