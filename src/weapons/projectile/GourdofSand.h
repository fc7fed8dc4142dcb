#pragma once
#include "match/weapons/BulletPool.h"
#include "match/weapons/DelayedStrike.h"
#include "match/weapons/TimedSkill.h"

namespace Game {

// For both hands. Lets off a cloud that hangs there quietly for a moment and then bursts. It is a little swollen when it is ready.
class GourdofSand : public TimedSkill {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;

protected:
    void OnSkillStart() override;
    void SetReadyEffectActive(bool active) override;

private:
    float _readyScale = 1.1f;
    Ref<Object> _objBulletPrefab;
    BulletPool<DelayedStrike> _bulletPool;
};

}  // namespace Game
