#include "weapons/thrown/TankBullet.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "network/match/Twin.h"
#include "weapons/thrown/BulletPoliwrath.h"

namespace Game {

namespace {
const Registered<TankBullet> registered("TankBullet");
const Online<TankBullet> online("NetworkTankBullet", {{"Fly", "NetworkBulletPoliwrath::RpcFire"}});
}  // namespace

void TankBullet::describe(Fields& f) {
    f("_speed", _speed)("_destroyTime", _destroyTime)("_burstTime", _burstTime);
    f("_picture", _picture)("_effect", _effect)("_clipFire", _clipFire);
    f.operation("Fly", &TankBullet::Fly).operation("ShowEffect", &TankBullet::ShowEffect);
    f.operation("Hide", &TankBullet::Hide);
}

// ---- the rules

void TankBullet::OnFire(Vec2 from, Vec2 direction, BulletPoliwrath& parent) {
    _parent = &parent;
    _dir = direction;
    _left = _destroyTime;
    _isBursting = false;
    announce(&TankBullet::Fly, from, direction);
}

void TankBullet::step() {
    if (!decides()) return;
    object().get<Body>()->setVelocity(_isBursting ? Vec2() : _dir * _speed);
    _left -= Clock::step;
    if (_left >= 0) return;
    if (!_isBursting) return burst();
    announce(&TankBullet::Hide);
    _parent->HideWeapon();
}

void TankBullet::collisionEnter(const Collision&) {
    if (decides() && !_isBursting) burst();
}

void TankBullet::burst() {
    _isBursting = true;
    _left = _burstTime;
    announce(&TankBullet::ShowEffect);
}

// ---- what everybody sees

void TankBullet::Fly(Vec2 from, Vec2 direction) {
    object().setPosition(from);
    object().pointRight(direction);
    object().get<Collider>()->setEnabled(true);
    _effect->hide();
    _picture->show();
    object().show();
    the<Sounds>().play(_clipFire, from);
}

void TankBullet::ShowEffect() {
    object().get<Collider>()->setEnabled(false);
    _picture->hide();
    _effect->show();
}

}  // namespace Game
