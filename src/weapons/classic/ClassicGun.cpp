#include "weapons/classic/ClassicGun.h"

#include "match/fighter/PlayerRoot.h"
#include "weapons/parts/Networkball.h"

using namespace Game;

namespace {
constexpr float turns = 0.15f;   // seconds at most, until a weapon points to a new aim
constexpr float sameAim = 0.9f;  // cosine of a turn that it makes within a step
}  // namespace

void ClassicGun::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_shootPoint", _shootPoint)("_bulletPres", _bulletPres)("_shootClips", _shootClips);
    f("_attackTime", _attackTime)("_scatter", _scatter)("_shotsStay", _shotsStay);
    f.operation("PlayShot", &ClassicGun::PlayShot);
}

void ClassicGun::ResetWeapon() {
    ClassicWeapon::ResetWeapon();
    if (_shotsStay) return;
    for (auto& kind : _bullets) kind.hide();
}

void ClassicGun::DestroyWeapon() {
    for (auto& kind : _bullets) kind.destroy();
    ClassicWeapon::DestroyWeapon();
}

void ClassicGun::startRound() {
    ClassicWeapon::startRound();
    _sinceShot = _attackTime - firstWait();
}

void ClassicGun::KeepShooting(bool wanted) {
    _sinceShot += Clock::step;
    const Vec2 before = std::exchange(_aim, _direction.normalized());
    _aimedFor = wanted && dot(before, _aim) > sameAim ? _aimedFor + Clock::step : 0;
    if (!wanted || _sinceShot < _attackTime - Clock::step / 2) return;
    // Right after a pause or a turn one is due before the weapon points to where he aims, and would go into
    // the floor.
    if (_aimedFor < turns && _aim != Vec2()) _wrist.pointAtOnce(_aim);
    _sinceShot = 0;
    Shoot(0, object().right());
}

void ClassicGun::Shoot(int kind, Vec2 way) {
    const auto i = static_cast<size_t>(kind);
    StraightBullet* bullet = _bullets.at(i).TryGetBulletByPool(*this, _bulletPres.at(i).get());
    if (!bullet) return;
    if (Networkball* fuse = bullet->object().get<Networkball>()) fuse->shootExplosion = _playerRoot->bombEff;
    const Vec3 off = _scatter > 0 ? the<Random>().inSphere() : Vec3();
    bullet->OnFire(beforeWalls(_shootPoint->position2() + Vec2(off.x, off.y) * _scatter), way);
    announce(&ClassicGun::PlayShot, kind);
}

void ClassicGun::PlayShot(int kind) {
    PlaySound(_shootClips.at(static_cast<size_t>(kind)));
}
