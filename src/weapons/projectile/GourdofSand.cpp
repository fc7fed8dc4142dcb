#include "weapons/projectile/GourdofSand.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<GourdofSand> registered("GourdofSand");
const OnlineWeapon<GourdofSand> online("NetworkGourdofSand", {{"SetSkillCD", "RPCSetSkillCD"}});
}  // namespace

void GourdofSand::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_readyScale", _readyScale)("_objBulletPrefab", _objBulletPrefab);
}

void GourdofSand::ResetWeapon() {
    Shooting::ResetWeapon();
    setSize(_readyScale);
}

void GourdofSand::OnSkillStart() {
    if (DelayedStrike* cloud = _bulletPool.TryGetBulletByPool(*this, _objBulletPrefab.get()))
        cloud->OnFire(firePlace());
}

void GourdofSand::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    const float size = active ? _readyScale : 1;
    setSize(size);
}

}  // namespace Game
