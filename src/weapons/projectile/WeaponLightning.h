#pragma once
#include "match/weapons/BulletPool.h"
#include "match/weapons/DelayedStrike.h"
#include "match/weapons/TimedSkill.h"

namespace Game {

// Calls lightning down on the nearest enemy's head, or on where that was a second ago.
class WeaponLightning : public TimedSkill {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;

protected:
    void OnSkillStart() override;

private:
    Ref<Object> _objBulletPrefab;
    BulletPool<DelayedStrike> _bulletPool;
};

}  // namespace Game
