#include "weapons/projectile/BulletZanGeTsuWave.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletZanGeTsuWave> registered("BulletZanGeTsuWave");
const Online<BulletZanGeTsuWave>
    online("NetworkBulletZanGeTsuWave",
           {{"HideGameObject", "RpcHideGameObject"}, {"PlayHit", "SetHitEffect"}}, Moved::everywhere);
}  // namespace

void BulletZanGeTsuWave::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_triggerTime", _triggerTime)("_waitTime", _waitTime)("_palsyTime", _palsyTime);
}

void BulletZanGeTsuWave::step() {
    if (_curWaitTime <= 0) return StraightBullet::step();
    _curWaitTime -= Clock::step;
    object().get<Body>()->setVelocity({});
}

bool BulletZanGeTsuWave::OnTouch(const Object& touched) {
    if (!damageCounts() || _struck.has(Spared::everybody) || !StraightBullet::OnTouch(touched)) return false;
    _struck.add(Spared::everybody, _waitTime + _triggerTime);
    fighterOf(touched)->OnPalsy(_palsyTime);
    return true;
}

void BulletZanGeTsuWave::PlayHit() {
    StraightBullet::PlayHit();
    _curWaitTime = _waitTime;
}

}  // namespace Game
