#include "weapons/projectile/WeaponLightning.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<WeaponLightning> registered("WeaponLightning");
const OnlineWeapon<WeaponLightning> online("NetworkWeaponLightning",
                                           {{"SetReadyEffectActive", "RpcSkillReady"},
                                            {"SetSkillActive", "RpcSkillActive"},
                                            {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void WeaponLightning::ResetWeapon() {
    StrikingWeapon::ResetWeapon();
    SetReadyEffectActive(true);  // its light is on while he waits
}

void WeaponLightning::OnSkillStart() {
    callStrike(nearestEnemy().tranHead->position2());
}

}  // namespace Game
