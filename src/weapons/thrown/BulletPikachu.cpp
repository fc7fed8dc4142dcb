#include "weapons/thrown/BulletPikachu.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletPikachu> registered("BulletPikachu");
const Online<BulletPikachu> online("NetworkBulletPikachu");
}  // namespace

void BulletPikachu::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_palsyTime", _palsyTime)("_triggerTime", _triggerTime);
}

void BulletPikachu::OnStep() {
    if (_isUpdate) _curTriggerTime -= Clock::step;
}

void BulletPikachu::triggerEnter(Collider& other) {
    PlayerRoot* fighter = struckFighter(other.object());
    if (!decides() || !damageCounts() || !_isUpdate || _curTriggerTime > 0 || !fighter) return;
    _curTriggerTime = _triggerTime;
    fighter->OnPalsy(_palsyTime);
}

}  // namespace Game
