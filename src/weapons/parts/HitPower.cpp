#include "weapons/parts/HitPower.h"

#include "engine/sound/Sounds.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

void HitPower::describe(Fields& f) {
    f("_damage", _damage)("_shares", _shares)("_palsyTime", _palsyTime)("_push", _push)("_throw", _throw);
    f("_knock", _knock)("_withoutDamage", _withoutDamage)("_clip", _clip)("_spark", _spark.original);
}

void HitPower::strike(PlayerRoot& fighter, const Object& part, const Object& by) {
    const bool hurts = damageCounts() || _withoutDamage == Harmless::hurts;
    if (hurts) fighter.barre->TakeDamage(_shares ? CollisionWeapon::zoneDamage(part, _damage) : _damage);
    const Vec2 place = part.position2();
    if (hurts || _withoutDamage == Harmless::pushes) {
        if (_palsyTime > 0) fighter.abnormalState->EnterAbnormalState(AbnormalType::Palsy, _palsyTime);
        if (_push != 0) throwFighter(part, (place - by.position2()).normalized() * (_push / massOf(fighter)));
        throwFighter(part, by.affine().direction(_throw));
    }
    _spark.showAt(place);
    the<Sounds>().play(_clip, place, loudnessOf(_damage));
}

void HitPower::knock(Body& weapon, const Object& by) {
    if (_knock > 0)
        weapon.setVelocity(weapon.velocity() + (weapon.position() - by.position2()).normalized() * _knock);
}

const char* HitPower::mistake() const {
    const bool acts = _palsyTime > 0 || _push != 0 || _throw != Vec2();
    if (_damage <= 0 && _shares) return "has no _damage to share out";
    if (_damage <= 0 && _withoutDamage == Harmless::hurts) return "has no _damage to hurt with";
    if (_damage <= 0 && !acts && _withoutDamage == Harmless::nothing) return "has nothing to hold back";
    if (_damage <= 0 && !acts && _knock <= 0 && !_clip && !_spark.original) return "does nothing";
    return nullptr;
}

}  // namespace Game
