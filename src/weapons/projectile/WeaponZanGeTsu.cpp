#include "weapons/projectile/WeaponZanGeTsu.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<WeaponZanGeTsu> registered("WeaponZanGeTsu");
const OnlineWeapon<WeaponZanGeTsu> online("NetworkWeaponZanGeTsu",
                                          {{"PlayWave", "RpcSkillActive"},
                                           {"SetReadyEffectActive", "RpcSetSkillFog"},
                                           {"SetSkillActive", "RpcSkillReady"}});
constexpr float growth = 0.09f;  // of its full size, in a step
}  // namespace

void WeaponZanGeTsu::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_moveForce", _moveForce)("_damage", _damage)("_knifeScale", _knifeScale);
    f("_objWavePrefab", _objWavePrefab)("_fireEffect", _fireEffect)("_clipFire", _clipFire);
    f("_objFogEffect", _objFogEffect);
    f.operation("PlayWave", &WeaponZanGeTsu::PlayWave);
}

// Large at once, it would be in the floor, and throw up him who aims there.
void WeaponZanGeTsu::step() {
    if (_skillEffect->isShown() && _size < 1) setSize(_size = std::min(_size + growth, 1.0f));
    TimedSkill::step();
}

void WeaponZanGeTsu::startRound() {
    TimedSkill::startRound();
    _objFogEffect->show();
}

// Only a wave makes the button count down.
void WeaponZanGeTsu::OnSkillTimeOver() {
    EndSkill();
    announce(&WeaponZanGeTsu::SetSkillCD, 0);
}

void WeaponZanGeTsu::OnSkillStep() {
    _rigidbody->addForce(_direction.normalized() * (_moveForce * Clock::step));
}

void WeaponZanGeTsu::OnUsedAgain() {
    if (BulletZanGeTsuWave* wave = _bulletPool.TryGetBulletByPool(*this, _objWavePrefab.get()))
        wave->OnFire(firePlace(), fireAxis());
    announce(&WeaponZanGeTsu::PlayWave);
    EndSkill();
}

void WeaponZanGeTsu::PlayWave() {
    PlaySound(_clipFire);
    _fireEffect->show();
}

void WeaponZanGeTsu::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active) setSize(_size = _knifeScale);
    _collision->DAMAGE = active ? _damage * 2 : _damage;
    if (!active) _objFogEffect->hide();
}

void WeaponZanGeTsu::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    if (active) _objFogEffect->show();
}

}  // namespace Game
