#include "match/weapons/StraightBullet.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

namespace {
const Registered<StraightBullet> registered("StraightBullet");
}

void StraightBullet::describe(Fields& f) {
    f("_speed", _speed)("_destroyTime", _destroyTime)("_damage", _damage)("_hitClip", _hitClip);
    f.operation("OnInit", &StraightBullet::OnInit).operation("Show", &StraightBullet::Show);
    f.operation("PlayHit", &StraightBullet::PlayHit);
}

void StraightBullet::OnInit(int layer) {
    object().setLayerBelow(NewWeaponManager::GetBulletLayer(layer));
}

void StraightBullet::OnFire(Vec2 from, Vec2 direction) {
    _dir = direction.normalized();
    _left = _destroyTime;
    _isFire = true;
    object().setPosition(from);
    object().pointRight(_dir);
    announce(&StraightBullet::Show, true);
}

void StraightBullet::step() {
    if (!_isFire || !decides()) return;
    object().get<Body>()->setVelocity(_dir * _speed);
    _left -= Clock::step;
    if (_left < 0) HideGameObj();
}

void StraightBullet::collisionEnter(const Collision&) {
    if (decides()) HideGameObj();
}

void StraightBullet::triggerEnter(Collider& other) {
    if (!decides() || !_isFire) return;
    if (hurtPart(other.object(), _damage)) announce(&StraightBullet::PlayHit);
    HideGameObj();
}

void StraightBullet::PlayHit() {
    the<Sounds>().play(_hitClip, object().position2());
}

void StraightBullet::HideGameObj() {
    _isFire = false;
    announce(&StraightBullet::Show, false);
}

}  // namespace Game
