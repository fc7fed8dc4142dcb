#include "weapons/projectile/WeaponLightning.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponManager.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<WeaponLightning> registered("WeaponLightning");
const OnlineWeapon<WeaponLightning> online("NetworkWeaponLightning",
                                           {{"SetReadyEffectActive", "RpcSkillReady"},
                                            {"SetSkillActive", "RpcSkillActive"},
                                            {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void WeaponLightning::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objBulletPrefab", _objBulletPrefab);
}

void WeaponLightning::ResetWeapon() {
    Shooting::ResetWeapon();
    SetReadyEffectActive(true);  // its light is on while he waits
}

void WeaponLightning::OnSkillStart() {
    DelayedStrike* bolt = _bulletPool.TryGetBulletByPool(*this, _objBulletPrefab.get());
    const PlayerRoot* target = NewWeaponManager::instance().GetNearestEnemy(_playerRoot->playerIndex);
    if (bolt) bolt->OnFire(target->tranHead->position2());
}

}  // namespace Game
