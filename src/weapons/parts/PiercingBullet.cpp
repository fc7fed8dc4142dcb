#include "weapons/parts/PiercingBullet.h"

#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<PiercingBullet> registered("PiercingBullet");
const Online<PiercingBullet> online("NetworkPiercingBullet", {}, Moved::everywhere);
}  // namespace

void PiercingBullet::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_triggerTime", _triggerTime);
}

bool PiercingBullet::OnTouch(const Object& touched) {
    const PlayerRoot* fighter = fighterOf(touched);
    if (_struck.has(fighter) || !StraightBullet::OnTouch(touched)) return false;
    _struck.add(fighter, _triggerTime);
    return true;
}

}  // namespace Game
