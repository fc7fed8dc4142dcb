#include "weapons/parts/PiercingBullet.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<PiercingBullet> registered("PiercingBullet");
const Online<PiercingBullet> online("NetworkPiercingBullet", {}, Moved::everywhere);
}  // namespace

void PiercingBullet::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_triggerTime", _triggerTime)("_waitTime", _waitTime)("_palsyTime", _palsyTime);
    f("_sharedRest", _sharedRest)("_needsDamage", _needsDamage);
}

void PiercingBullet::step() {
    if (_curWaitTime <= 0) return StraightBullet::step();
    _curWaitTime -= Clock::step;
    object().get<Body>()->setVelocity({});
}

bool PiercingBullet::OnTouch(const Object& touched) {
    if (_needsDamage && !damageCounts()) return false;
    const PlayerRoot* spared = _sharedRest ? Spared::everybody : fighterOf(touched);
    if (_struck.has(spared) || !StraightBullet::OnTouch(touched)) return false;
    _struck.add(spared, _waitTime + _triggerTime);
    if (_palsyTime > 0) fighterOf(touched)->OnPalsy(_palsyTime);
    return true;
}

void PiercingBullet::PlayHit() {
    StraightBullet::PlayHit();
    _curWaitTime = _waitTime;
}

}  // namespace Game
