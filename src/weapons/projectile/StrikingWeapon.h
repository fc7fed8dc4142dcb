#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// A weapon that calls a `DelayedStrike`. Its skill is the wait for that, so here `_waitTime` is how long it
// lasts, and `_stateTime` the cool-down after it.
class StrikingWeapon : public Shooting<> {
public:
    StrikingWeapon() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;

protected:
    DelayedStrike* callStrike(Vec2 place);  // when the skill begins; nothing without a template
    void OnSkillTimeOver() override;

private:
    Ref<Object> _objBulletPrefab;
    BulletPool<DelayedStrike> _bulletPool;
};

}  // namespace Game
