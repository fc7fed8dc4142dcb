#include "weapons/classic/Gatling.h"

#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<Gatling> registered("Gatling");
const OnlineWeapon<Gatling> online("NetworkGatling", {{"SetSkillActive", "RpcSkillActive"},
                                                      {"SetReadyEffectActive", "RpcSkillReady"},
                                                      {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void Gatling::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_bulletTime", _bulletTime)("_bulletCount", _bulletCount);
    f("gatlingBody", gatlingBody)("_hot", _hot)("_smokeEffects", _smokeEffects);
}

void Gatling::startRound() {
    _isShoting = false;  // it doesn't smoke
    ClassicGun::startRound();
}

void Gatling::step() {
    gatlingBody->color = mix(gatlingBody->color, Color(), Clock::step);
    ClassicGun::step();
}

void Gatling::OnSkillStart() {
    lastUntilEnded();
    _bulletIndex = 0;
    _shots.restart(_bulletTime);
}

void Gatling::OnSkillStep() {
    if (!_shots.due(_bulletTime)) return;
    Shoot(0, fireAxis());
    if (++_bulletIndex == _bulletCount) EndSkill();
}

void Gatling::SetSkillActive(bool active) {
    ClassicGun::SetSkillActive(active);
    const bool hasShot = _isShoting && !active;
    _isShoting = active;
    _smokeEffects->show(hasShot);
    if (hasShot) gatlingBody->color = _hot;
}

void Gatling::SetReadyEffectActive(bool active) {
    ClassicGun::SetReadyEffectActive(active);
    if (active) _smokeEffects->hide();
}
