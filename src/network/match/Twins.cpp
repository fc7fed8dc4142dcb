// What needs no code of its own to be seen on every device.
#include "match/arena/BlockDestroyer.h"
#include "match/arena/CheckJointActive.h"
#include "match/arena/ChuteblocGroup.h"
#include "match/arena/MapAbnormalState.h"
#include "match/arena/MapDragonBall.h"
#include "match/arena/MapDragonMonster.h"
#include "match/arena/MapFountain.h"
#include "match/arena/MapJointDisableCollider.h"
#include "match/arena/MapLaser.h"
#include "match/arena/MapPlayerColliderObject.h"
#include "match/arena/MapPortal.h"
#include "match/arena/MapReset.h"
#include "match/arena/MapStrain.h"
#include "match/arena/MapUFO.h"
#include "match/arena/MapWind.h"
#include "match/effects/ImpactEffect.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/round/GameEndCtrl.h"
#include "network/match/NetworkWeaponBase.h"

namespace {

const Online<AbnormalState> state("NetworkAbnormalState");
const Online<CollisionWeapon> blows("NetworkCollisionWeapon",
                                    {{"ShowClash", "NetworkPlayerRoot::RpcPlayCollisionEffect"},
                                     {"PlayBlow", "NetworkGameBegin::PlayAudioByIndex"}});
const Online<GameEndCtrl> end("NetworkGameEndCtrl",
                              {{"NetwrokEndRound", "NetworkGameBegin::RpcNetworkEndRound"}});
const Online<MapReset> map("NetworkMapReset", {{"ResetParts", "RpcResetMap"}});
const Online<MapUFO> patrol("NetworkMapUFO");
const Online<MapLaser> laser("NetworkMapLaser");
const Online<MapWind> wind("NetworkMapWind");
const Online<MapDragonBall> mobile("NetworkMapDragonBall");
const Online<MapDragonMonster> monster("NetworkMapDragonMonster");
const Online<BlockDestroyer> punch("NetworkBlockDestroyer", {{"CrushTarget", "AttackFinish"}});
const Online<MapPlayerColliderObject> bubble("NetworkMapPlayerColliderObject");
const Online<MapAbnormalState> trap("NetworkMapAbnormalState");
const Online<MapJointDisableCollider>
    falling("NetworkMapJointDisableCollider",
            {{"HideCollider", "NetworkMapJointDisableManager::HideCollider"}, {"HideObject", ""}});
const Online<CheckJointActive> bursting("NetworkCheckJointActive");
const Online<MapStrain> strain("NetworkMapStrain");
const Online<MapPortal> portal("NetworkMapPortal");
const Online<ChuteblocGroup> crumbling("NetworkChutebloc");
const Online<MapFountain> fountain("NetworkMapFountain", {{"ShowEffect", "RpcShowEffect"}});
const Online<endgame> zone("NetworkEndgame");
const Online<ImpactEffect> impact("NetworkImpactEffect");

}  // namespace

const Twin::Names& NetworkWeaponBase::usualNames() {
    static const Twin::Names names{{"SetSkillActive", "RpcSetSkillActive"},
                                   {"SetReadyEffectActive", "RpcSetReadyEffectActive"},
                                   {"TakeSkill", ""}};  // travels the other way, as a command
    return names;
}
