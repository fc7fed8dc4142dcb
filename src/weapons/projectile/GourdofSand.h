#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// For both hands. Lets off a cloud that hangs there quietly for a moment and then bursts. It is a little swollen when it is ready.
class GourdofSand : public Shooting<> {
public:
    GourdofSand() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillInActiveState() override { SetSkillCD(_waitTime); }

private:
    float _readyScale = 1.1f;
    Ref<Object> _objBulletPrefab;
    BulletPool<DelayedStrike> _bulletPool;
};

}  // namespace Game
