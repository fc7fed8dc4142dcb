#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/ThrownBullet.h"

namespace Game {

// Throws a small fish. Where that ends, a very large one rises slowly from below, snaps and drops back, biting all the way.
class WeaponFish : public Shooting<> {
public:
    WeaponFish() : Shooting(_smallFishPool, _bigFishPool) {}
    void describe(Fields& f) override;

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
