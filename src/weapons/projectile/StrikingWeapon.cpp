#include "weapons/projectile/StrikingWeapon.h"

namespace Game {

void StrikingWeapon::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objBulletPrefab", _objBulletPrefab);
}

DelayedStrike* StrikingWeapon::callStrike(Vec2 place) {
    _curTime = _waitTime;
    DelayedStrike* strike = _bulletPool.TryGetBulletByPool(*this, _objBulletPrefab.get());
    if (strike) strike->OnFire(place, _waitTime);
    return strike;
}

void StrikingWeapon::OnSkillTimeOver() {
    announce(&StrikingWeapon::SetSkillActive, false);
    coolDown(_stateTime);
}

}  // namespace Game
