#include "weapons/parts/AreaHit.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"

#include <limits>

namespace Game {

namespace {
const Registered<AreaHit> registered("AreaHit");
}

void AreaHit::describe(Fields& f) {
    f("_interval", _interval)("_onEntry", _onEntry)("_sharedRest", _sharedRest);
    f("_harmlessAfter", _harmlessAfter)("_passesShields", _passesShields);
    f("_throughWeapons", _throughWeapons)("_restsAfterAnything", _restsAfterAnything);
    f("_damage", _damage)("_shares", _shares)("_palsyTime", _palsyTime)("_push", _push)("_throw", _throw);
    f("_knock", _knock)("_knockClip", _knockClip)("_clip", _clip)("_spark", _spark.original);
    f("_hurtsAlways", _hurtsAlways)("_palsyNeedsDamage", _palsyNeedsDamage)("_shieldClip", _shieldClip);
}

void AreaHit::enabled() {
    _struck.clear();
    _shownAt = the<Clock>().seconds();
}

bool AreaHit::isHarmless() const {
    return _harmlessAfter > 0 && the<Clock>().seconds() >= _shownAt + static_cast<double>(_harmlessAfter);
}

void AreaHit::triggerEnter(Collider& other) {
    if (isHarmless()) return;
    if (_shieldClip && isBodyPart(other.object()) && !struckFighter(other.object()))
        the<Sounds>().play(_shieldClip, other.object().position2());
    touch(other.object());
    if (_knock > 0 && other.object().hasTag("arme") && !other.isTrigger() && other.body())
        knock(*other.body());
}

void AreaHit::triggerStay(Collider& other) {
    if (!_onEntry && !isHarmless()) touch(other.object());
}

PlayerRoot* AreaHit::victimOf(const Object& part) const {
    if (!isBodyPart(part) && !(_throughWeapons && part.hasTag("arme"))) return nullptr;
    return _passesShields ? fighterOf(part) : reachedFighter(part);
}

void AreaHit::touch(const Object& part) {
    PlayerRoot* fighter = victimOf(part);
    if (!fighter && !_restsAfterAnything) return;
    const PlayerRoot* spared = _sharedRest ? Spared::everybody : fighter;
    if (_struck.has(spared)) return;
    const bool onlyOnce = _interval <= 0 && !_onEntry;
    _struck.add(spared, onlyOnce ? std::numeric_limits<float>::infinity() : _interval);
    if (fighter) strike(*fighter, part);
}

void AreaHit::strike(PlayerRoot& fighter, const Object& part) {
    const float damage = _shares ? CollisionWeapon::zoneDamage(part, _damage) : _damage;
    if (_hurtsAlways || damageCounts()) fighter.barre->TakeDamage(damage);
    const bool acts = damageCounts() || !_palsyNeedsDamage;
    if (acts && _palsyTime > 0) fighter.abnormalState->EnterAbnormalState(AbnormalType::Palsy, _palsyTime);

    const Vec2 place = part.position2();
    if (acts && _push != 0)
        throwFighter(part, (place - object().position2()).normalized() * (_push / massOf(fighter)));
    throwFighter(part, object().affine().direction(_throw));
    _spark.showAt(place);
    the<Sounds>().play(_clip, place, loudnessOf(_damage));
    hit(fighter);
}

void AreaHit::knock(Body& weapon) {
    weapon.setVelocity(weapon.velocity() + (weapon.position() - object().position2()).normalized() * _knock);
    the<Sounds>().play(_knockClip, weapon.position());
}

}  // namespace Game
