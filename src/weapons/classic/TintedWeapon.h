#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/classic/LightningFloorBlueTrailColorObject.h"

// An old weapon whose ready signs take the colour of its fighter.
class TintedWeapon : public ClassicWeapon<> {
public:
    void describe(Fields& f) override {
        ClassicWeapon::describe(f);
        f("_effectColors", _effectColors)("_skillReadyEffect", _skillReadyEffect);
    }
    void SetWeaponColor(Color, int colorIndex) override {
        for (const Ref<Object>& sign : _skillReadyEffect)
            _effectColors->get<LightningFloorBlueTrailColorObject>()->tint(*sign, colorIndex);
    }

private:
    Ref<Object> _effectColors;  // a template
    std::vector<Ref<Object>> _skillReadyEffect;
};
