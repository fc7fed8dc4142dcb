#include "weapons/transforming/MalayKnife.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {

const Registered<MalayKnife> registered("MalayKnife");
const OnlineWeapon<MalayKnife> online("NetworkMalayKnife", {{"SetReadyEffectActive", "RPCReadyEffectActive"},
                                                            {"SetSkillActive", "RPCSkillActive"},
                                                            {"Smack", "RPCPlayAttackEffect"}});

constexpr float roomNeeded = 1;  // units around his chest

}  // namespace

void MalayKnife::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillOffset", _skillOffset)("_skillDamage", _skillDamage);
    f("_leaveEffect", _leaveEffect)("_arriveEffect", _arriveEffect)("_skillAttackEffect", _skillAttackEffect);
    f("_arriveClip", _arriveClip)("_hitClip", _hitClip);
    f.operation("Deliver", &MalayKnife::Deliver).operation("Smack", &MalayKnife::Smack);
}

void MalayKnife::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (const Ref<Object>& effect : {_leaveEffect, _arriveEffect, _skillAttackEffect}) putInScene(*effect);
}

void MalayKnife::OnSkillStart() {
    const PlayerRoot* enemy = NewWeaponManager::instance().GetNearestEnemy(_playerRoot->playerIndex);
    if (enemy == _playerRoot) return;
    const Vec2 from = _playerRoot->tranBodyUpper->position2();
    const Vec2 way = enemy->tranBodyUpper->position2() - from;
    const Vec2 before = way.x > 0 ? _skillOffset : -_skillOffset;
    const Vec2 by = way + (hasRoom(from + way + before) || !hasRoom(from + way - before) ? before : -before);
    announce(&MalayKnife::Deliver, from, from + by);
    setSolid(object(), false);  // at once, or it would strike him as it arrives
    _playerRoot->corpsDeAutreStick->teleportGroup(by);
}

bool MalayKnife::hasRoom(Vec2 place) const {
    const ContactFilter map{.useMask = true, .mask = the<Layers>().mask("map"), .triggers = false};
    return the<Physics>().inCircle(place, roomNeeded, map).empty();
}

void MalayKnife::triggerEnter(Collider& other) {
    if (!decides() || !_isUsingSkill || CollisionWeapon::zoneDamage(other.object(), 1) == 0) return;
    const bool hurts = hurtFighter(other.object(), _skillDamage) && damageCounts();
    announce(&MalayKnife::Smack, other.object().position2(), hurts);
    EndSkill();
}

// ---- seen by everybody

void MalayKnife::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    setSolid(object(), !active);
}

void MalayKnife::Deliver(Vec2 from, Vec2 to) {
    showAnew(*_leaveEffect, from);
    showAnew(*_arriveEffect, to);
    the<Sounds>().play(_arriveClip, to);
}

void MalayKnife::Smack(Vec2 place, bool hurts) {
    if (hurts) showAnew(*_skillAttackEffect, place);
    the<Sounds>().play(_hitClip, place);
}

}  // namespace Game
