#include "weapons/projectile/WeaponFish.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<WeaponFish> registered("WeaponFish");
const OnlineWeapon<WeaponFish> online("NetworkWeaponFish", {{"SetReadyEffectActive", "RpcSetCoolState"}});
constexpr float spin = 300;  // degrees a second
}  // namespace

void WeaponFish::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwForce", _throwForce)("_objSmallFishPrefab", _objSmallFishPrefab);
    f("_objBigFishPrefab", _objBigFishPrefab);
    f("_spriteRenderer", _spriteRenderer)("_nomalSprite", _nomalSprite)("_readySprite", _readySprite);
}

void WeaponFish::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    _spriteRenderer->picture = active ? _readySprite : _nomalSprite;
}

void WeaponFish::OnSkillStart() {
    ThrownBullet* fish = _smallFishPool.TryGetBulletByPool(*this, _objSmallFishPrefab.get());
    if (!fish) return;
    if (!fish->ended.hasListeners()) fish->ended.add(this, &WeaponFish::CallBigFish);
    fish->OnFire(object().position2(), _fireDir.normalized() * _throwForce, spin);
}

void WeaponFish::CallBigFish(Vec2 place) {
    if (DelayedStrike* mother = _bigFishPool.TryGetBulletByPool(*this, _objBigFishPrefab.get()))
        mother->OnFire(place);
}

}  // namespace Game
