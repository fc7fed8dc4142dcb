#include "weapons/effect/FireBottleEffect.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/ThrowingWeapon.h"

#include <algorithm>

namespace Game {

namespace {

class FireBottle : public ThrowingWeapon {};

const Registered<FireBottle> weapon("FireBottle");
const OnlineWeapon<FireBottle> weaponOnline("NetworkFireBottle",
                                            {{"Throw", "RPCSkillActive"},
                                             {"SetReadyEffectActive", "RPCReadyEffectActive"}});
const Registered<FireBottleEffect> registered("FireBottleEffect");
const Online<FireBottleEffect> online("NetworkFireBottleEffect",
                                      {{"PlayeFireEffect", "NetworkFireBottle::RPCPlayFireEffectt"},
                                       {"HideGameObj", "NetworkFireBottle::RPCHideFireEffectt"}});
constexpr int flamesEach = 2;

}  // namespace

void FireBottleEffect::describe(Fields& f) {
    f("_bottle", _bottle)("_picture", _picture)("_puddle", _puddle)("_breakClip", _breakClip)("_objFires",
                                                                                              _objFires);
    f("_boomTime", _boomTime)("_skillDamageTime", _skillDamageTime)("_damage", _damage);
    f.operation("PlayeFireEffect", &FireBottleEffect::PlayeFireEffect);
    f.operation("HideGameObj", &FireBottleEffect::HideGameObj);
}

void FireBottleEffect::enabled() {
    setBroken(false);
}

void FireBottleEffect::disabled() {
    setBroken(false);
    _playerRoots.clear();
    for (const Ref<Object>& fire : _objFires)
        if (fire) fire->hide();
}

void FireBottleEffect::destroyed() {
    for (const Ref<Object>& fire : _objFires)
        if (fire) fire->destroy();
}

void FireBottleEffect::setBroken(bool broken) {
    _isFly = !broken;
    _tempTime = 0;
    _picture->show(!broken);
    _puddle->show(broken);
    _bottle->setEnabled(!broken);
    object().get<Body>()->setType(broken ? BodyType::fixed : BodyType::dynamic);
}

void FireBottleEffect::collisionEnter(const Collision&) {
    if (!decides() || !_isFly) return;
    _isFly = false;
    announce(&FireBottleEffect::PlayeFireEffect, groundBelow(object().position2()));
}

void FireBottleEffect::PlayeFireEffect(Vec2 ground) {
    object().setPosition(ground);
    object().setRotation({});
    setBroken(true);
    the<Sounds>().play(_breakClip, ground);
}

// ---- who stands in it

void FireBottleEffect::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = struckFighter(other.object());
    if (!_puddle->isShown() || !fighter || !damageCounts()) return;
    if (std::find(_playerRoots.begin(), _playerRoots.end(), fighter) != _playerRoots.end()) return;
    _playerRoots.push_back(fighter);
    for (int i = 0; i < flamesEach; ++i) AddFire(*fighter);
}

void FireBottleEffect::AddFire(const PlayerRoot& fighter) {
    const Ref<Object> parts[] = {fighter.tranBodyUpper, fighter.transLeftBras, fighter.transRightBras,
                                 fighter.tranLeftCuisse, fighter.tranRightCuisse};
    Object& fire = *_objFires.at(_fireIndex++ % _objFires.size());
    fire.setParent(parts[static_cast<size_t>(the<Random>().range(0, 5))].get(), Object::Keep::local);
    fire.show();
}

void FireBottleEffect::step() {
    if (!decides() || !_puddle->isShown()) return;
    _tempTime += Clock::step;
    if (_tempTime < _boomTime) return;
    if (_playerRoots.empty() || _tempTime >= _skillDamageTime)
        return announce(&FireBottleEffect::HideGameObj);
    for (const PlayerRoot* fighter : _playerRoots)
        if (fighter->object().isShown()) fighter->barre->TakeDamage(_damage);
}

}  // namespace Game
