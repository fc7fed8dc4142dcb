#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/ThrownBullet.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Throws a small fish. Where that ends, a very large one rises slowly from below, snaps and drops back,
// biting all the way. It is a goldfish while it is ready.
class WeaponFish : public Shooting<> {
public:
    WeaponFish() : Shooting(_smallFishPool, _bigFishPool) {}
    void describe(Fields& f) override;

protected:
    bool canUseSkill() const override { return bool(_objSmallFishPrefab); }
    void OnSkillStart() override;
    void SetReadyEffectActive(bool active) override;

private:
    void CallBigFish(Vec2 place);

    float _throwForce = 9;  // units a second
    Ref<Object> _objSmallFishPrefab, _objBigFishPrefab;
    Ref<Sprite> _spriteRenderer;
    const Picture *_nomalSprite = nullptr, *_readySprite = nullptr;
    BulletPool<ThrownBullet> _smallFishPool;
    BulletPool<DelayedStrike> _bigFishPool;
};

}  // namespace Game
