#include "weapons/projectile/LaserGun.h"

#include "engine/draw/Line.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/projectile/Beam.h"

namespace Game {

namespace {
const Registered<LaserGun> registered("LaserGun");
const OnlineWeapon<LaserGun> online("NetworkLaserGunB", {{"SetSkillActive", "RPCSetSkillActive"},
                                                         {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                         {"SetSkillCD", "RPCSetSkillCD"},
                                                         {"PlayShot", "RPCPlayShootAudio"},
                                                         {"SetLinePos", "RPCSetLinePos"}});
}  // namespace

void LaserGun::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_damage", _damage)("_shootPoint", _shootPoint);
    f("_fireEffect", _fireEffect)("_bulletPre", _bulletPre)("_norShootClip", _norShootClip);
    f("_sight", _sight);
    f.operation("PlayShot", &LaserGun::PlayShot).operation("SetLinePos", &LaserGun::SetLinePos);
}

void LaserGun::ResetWeapon() {
    Shooting::ResetWeapon();
    _normalFire = false;
}

void LaserGun::step() {
    if (!decides() || !_dirPlayer) return;
    TimedSkill::step();
    NormalFire();
}

void LaserGun::CheckSkillReady() {
    TimedSkill::CheckSkillReady();
    if (_direction == Vec2()) _normalFire = false;
    else if (!_isUsingSkill) _normalFire = true;
}

void LaserGun::NormalFire() {
    if (!_normalFire || !_shots.due(_fireInterval)) return;
    StraightBullet* bullet = _bullets.TryGetBulletByPool(*this, _bulletPre.get());
    if (!bullet) return;
    bullet->OnFire(beforeWalls(_shootPoint->position2()), _shootPoint->right());
    announce(&LaserGun::PlayShot);
}

// ---- the beam

void LaserGun::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    _sight->show(active);
}

void LaserGun::OnSkillStart() {
    _normalFire = false;
}

void LaserGun::OnSkillStep() {
    const Vec2 muzzle = _shootPoint->position2();
    const Beam beam(object(), muzzle, _shootPoint->right());
    if (beam.hit) hurtFighter(*beam.hit.object(), _damage);
    announce(&LaserGun::SetLinePos, Vec3(muzzle), Vec3(beam.end));
}

void LaserGun::OnSkillTimeOver() {
    _normalFire = true;
    EndSkill();
}

void LaserGun::SetLinePos(Vec3 start, Vec3 end) {
    for (Line* line : _skillEffect->allBelow<Line>()) {
        line->start = start;
        line->end = end;
    }
    _fireEffect->setPosition(end);
}

}  // namespace Game
