#pragma once
#include "match/weapons/BulletPool.h"
#include "match/weapons/DelayedStrike.h"
#include "match/weapons/ThrownBullet.h"
#include "match/weapons/TimedSkill.h"

namespace Game {

// Throws a small fish. Where that ends, a very large one comes up from below and bites.
class WeaponFish : public TimedSkill {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;

protected:
    void OnSkillStart() override;

private:
    void CallBigFish(Vec2 place);

    float _throwForce = 9;  // units a second
    Ref<Object> _objSmallFishPrefab, _objBigFishPrefab;
    BulletPool<ThrownBullet> _smallFishPool;
    BulletPool<DelayedStrike> _bigFishPool;
};

}  // namespace Game
