#include "weapons/projectile/WeaponZanGeTsu.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<WeaponZanGeTsu> registered("WeaponZanGeTsu");
const OnlineWeapon<WeaponZanGeTsu> online("NetworkWeaponZanGeTsu",
                                          {{"PlayWave", "RpcSkillActive"},
                                           {"SetReadyEffectActive", "RpcSetSkillFog"},
                                           {"SetSkillActive", "RpcSkillReady"}});
}  // namespace

void WeaponZanGeTsu::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_moveForce", _moveForce)("_damage", _damage)("_knifeScale", _knifeScale);
    f("_objWavePrefab", _objWavePrefab)("_fireEffect", _fireEffect)("_clipFire", _clipFire);
    f.operation("PlayWave", &WeaponZanGeTsu::PlayWave);
}

// The button must stay usable for the wave.
void WeaponZanGeTsu::TakeSkill() {
    TimedSkill::TakeSkill();
    if (_isUsingSkill) announce(&WeaponZanGeTsu::SetSkillCD, 0);
}

void WeaponZanGeTsu::OnSkillStep() {
    _rigidbody->addForce(_direction.normalized() * _moveForce);
}

void WeaponZanGeTsu::OnUsedAgain() {
    if (PiercingBullet* wave = _bulletPool.TryGetBulletByPool(*this, _objWavePrefab.get()))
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
    const float size = active ? 1 : _knifeScale;
    setSize(size);
    _collision->DAMAGE = active ? _damage * 2 : _damage;
}

}  // namespace Game
