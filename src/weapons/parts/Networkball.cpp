#include "weapons/parts/Networkball.h"

#include "engine/physics/Collider.h"
#include "match/effects/RepeatedEffect.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<Networkball> registered("Networkball");
const Online<Networkball> online("NetworkNetworkball", {{"RpcSetActive", "Networkball::RpcSetActive"}});
}  // namespace

void Networkball::describe(Fields& f) {
    f("_steps", _steps)("_stepsAfterWeapon", _stepsAfterWeapon)("InstantDestroy", InstantDestroy);
    f("IsViolet", IsViolet)("shootExplosion", shootExplosion)("_burst", _burst);
    f.operation("RpcSetActive", &Networkball::RpcSetActive);
}

void Networkball::destroyed() {
    if (_ownBurst) _ownBurst->destroy();
}

void Networkball::collisionEnter(const Collision& c) {
    if (!decides() || TimeDestroy > 0) return;
    TimeDestroy = InstantDestroy ? 1 : c.otherObject().hasTag("arme") ? _stepsAfterWeapon : _steps;
}

void Networkball::step() {
    if (TimeDestroy > 0 && --TimeDestroy == 0) announce(&Networkball::RpcSetActive);
}

void Networkball::RpcSetActive() {
    object().hide();
    if (IsViolet) return;
    if (!shootExplosion && _burst) {
        shootExplosion = _ownBurst = instantiate(_burst.get());
        shootExplosion->hide();
    }
    if (shootExplosion && !shootExplosion->isShown()) showAnew(*shootExplosion, object().position2());
}

}  // namespace Game
