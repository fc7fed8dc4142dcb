#include "weapons/effect/FireBottleEffect.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/StaysLit.h"
#include "weapons/parts/ThrowingWeapon.h"

#include <algorithm>

namespace Game {

namespace {

class FireBottle : public StaysLit<ThrowingWeapon> {};

const Registered<FireBottle> weapon("FireBottle");
const OnlineWeapon<FireBottle> weaponOnline("NetworkFireBottle",
                                            {{"Throw", "RPCSkillActive"},
                                             {"SetReadyEffectActive", "RPCReadyEffectActive"}});
const Registered<FireBottleEffect> registered("FireBottleEffect");
const Online<FireBottleEffect> online("NetworkFireBottleEffect",
                                      {{"PlayeFireEffect", "NetworkFireBottle::RPCPlayFireEffectt"},
                                       {"HideGameObj", "NetworkFireBottle::RPCHideFireEffectt"}});
constexpr int flamesEach = 2;
constexpr float nearFloor = 1;  // units

}  // namespace

void FireBottleEffect::describe(Fields& f) {
    f("_bottle", _bottle)("_picture", _picture)("_puddle", _puddle)("_breakClip", _breakClip);
    f("_objFires", _objFires)("_redFace", _redFaces.original);
    f("_boomTime", _boomTime)("_skillDamageTime", _skillDamageTime)("_damage", _damage);
    f("_skillDamageInterval", _skillDamageInterval)("_sauce", _sauce);
    f.operation("PlayeFireEffect", &FireBottleEffect::PlayeFireEffect);
    f.operation("HideGameObj", &FireBottleEffect::HideGameObj);
}

void FireBottleEffect::enabled() {
    setBroken(false);
}

void FireBottleEffect::disabled() {
    setBroken(false);
    _playerRoots.clear();
    _redFaces.takeBack();
    for (const Ref<Object>& fire : _objFires)
        if (fire) fire->hide();
}

void FireBottleEffect::destroyed() {
    _redFaces.takeBack();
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
    announce(&FireBottleEffect::PlayeFireEffect, object().position2());
}

void FireBottleEffect::PlayeFireEffect(Vec2 place) {
    object().setPosition(place);
    object().setRotation({});
    const Vec2 floor = groundBelow(place);
    _sauce->setPosition(floor);
    _sauce->show(floor != place && distance(floor, place) < nearFloor);
    setBroken(true);
    the<Sounds>().play(_breakClip, place);
}

// ---- who stands in it

void FireBottleEffect::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = struckFighter(other.object());
    if (!_puddle->isShown() || !fighter || !damageCounts()) return;
    if (std::ranges::any_of(_playerRoots, [&](const auto& one) { return one.get() == fighter; })) return;
    _playerRoots.emplace_back(fighter);
    for (int i = 0; i < flamesEach; ++i) AddFire(*fighter);
    _redFaces.give(*fighter->tranHead);
}

void FireBottleEffect::AddFire(const PlayerRoot& fighter) {
    const Ref<Object> parts[] = {fighter.tranBodyUpper, fighter.transLeftBras, fighter.transRightBras,
                                 fighter.tranLeftCuisse, fighter.tranRightCuisse};
    std::erase_if(_objFires, [](const Ref<Object>& fire) { return !fire; });  // gone with who wore them
    if (_objFires.empty()) return;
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
    if (_tempTime < _boomTime + _skillDamageInterval) return;
    for (const Ref<const PlayerRoot>& fighter : _playerRoots)
        if (fighter && fighter->object().isShown()) takeHealthAnyway(*fighter, _damage);
}

}  // namespace Game
