#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// Calls lightning down on the nearest enemy's head, or on where that was a second ago.
class WeaponLightning : public Shooting<> {
public:
    WeaponLightning() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;

private:
    Ref<Object> _objBulletPrefab;
    BulletPool<DelayedStrike> _bulletPool;
};

}  // namespace Game
