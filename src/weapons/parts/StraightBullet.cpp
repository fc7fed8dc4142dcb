#include "weapons/parts/StraightBullet.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"
#include "weapons/parts/pointAlong.h"

namespace Game {

namespace {
const Registered<StraightBullet> registered("StraightBullet");
const Online<StraightBullet> online("NetworkStraightBullet", {}, Moved::everywhere);
}  // namespace

void StraightBullet::describe(Fields& f) {
    f("_speed", _speed)("_destroyTime", _destroyTime)("_damage", _damage)("_hitClip", _hitClip);
    f("_spin", _spin)("_push", _push)("_hitEffect", _hitEffect);
    f("_isLobbed", _isLobbed)("useCollider", useCollider);
    f.operation("OnInit", &StraightBullet::Lie).operation("OnFire", &StraightBullet::Fly);
    f.operation("HideGameObject", &StraightBullet::Hide).operation("PlayHit", &StraightBullet::PlayHit);
}

// A weapon that lies among the bullets itself has its shots on the layer of weapons.
void StraightBullet::OnInit(int layer) {
    const int usual = NewWeaponManager::GetBulletLayer(layer);
    announce(&StraightBullet::Lie, usual != 0 ? usual : NewWeaponManager::GetWeaponLayer(layer));
}

void StraightBullet::OnFire(Vec2 from, Vec2 direction) {
    _left = _destroyTime;
    _isFire = true;
    announce(&StraightBullet::Fly, from, direction.normalized());
}

void StraightBullet::Fly(Vec2 from, Vec2 direction) {
    _dir = direction;
    _isLeftAlone = false;
    object().setPosition(from);
    pointAlong(object(), _dir);
    object().show();
}

void StraightBullet::step() {
    Body& body = *object().get<Body>();
    if (!_isLeftAlone) {
        body.setVelocity(_dir * _speed);
        body.setAngularVelocity(_spin);
        _isLeftAlone = _isLobbed;
    }
    if (!_isFire) return;
    _left -= Clock::step;
    if (_left < 0) HideGameObj();
}

void StraightBullet::collisionEnter(const Collision&) {
    _isLeftAlone = !useCollider;
}

void StraightBullet::triggerEnter(Collider& other) {
    if (!decides() || !_isFire) return;
    if (other.isTrigger() && !isRaisedShield(other.object())) return;  // light, wind, water
    if (OnTouch(other.object())) announce(&StraightBullet::PlayHit);
    if (endsByTouch()) HideGameObj();
}

bool StraightBullet::OnTouch(const Object& touched) {
    if (!hurtPart(touched, _damage)) return false;
    throwFighter(touched, _dir * _push);
    return true;
}

void StraightBullet::PlayHit() {
    the<Sounds>().play(_hitClip, object().position2(), loudnessOf(_damage));
    if (_hitEffect) instantiate(_hitEffect.get(), object().position());
}

void StraightBullet::HideGameObj() {
    _isFire = false;
    announce(&StraightBullet::Hide);
}

}  // namespace Game
