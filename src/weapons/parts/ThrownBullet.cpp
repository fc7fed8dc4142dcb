#include "weapons/parts/ThrownBullet.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sounds.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/Twin.h"
#include "weapons/parts/pointAlong.h"

namespace Game {

namespace {
const Registered<ThrownBullet> registered("ThrownBullet");
const Online<ThrownBullet> online("NetworkThrownBullet");
}  // namespace

void ThrownBullet::describe(Fields& f) {
    f("_aliveTime", _aliveTime)("_fragile", _fragile)("_throwClip", _throwClip);
    f("_burst", _burst)("_burstClip", _burstClip);
    f.operation("OnInit", &ThrownBullet::Lie).operation("OnFire", &ThrownBullet::Fly);
    f.operation("HideGameObject", &ThrownBullet::Hide).operation("Burst", &ThrownBullet::Burst);
}

void ThrownBullet::OnInit(int layer) {
    announce(&ThrownBullet::Lie, NewWeaponManager::GetBulletLayer(layer));
}

void ThrownBullet::OnFire(Vec2 from, Vec2 speed, float spin) {
    _left = _aliveTime;
    _isFire = true;
    announce(&ThrownBullet::Fly, from, speed, spin);
}

void ThrownBullet::Fly(Vec2 from, Vec2 speed, float spin) {
    object().hide();  // one that still flies begins anew
    object().setPosition(from);
    pointAlong(object(), speed);
    object().show();
    if (auto* solid = object().get<SolidWhenFree>()) solid->pass();
    Body& body = *object().get<Body>();
    body.setVelocity(speed);
    body.setAngularVelocity(spin);
    the<Sounds>().play(_throwClip, from);
}

void ThrownBullet::step() {
    if (!_isFire || !decides() || _aliveTime <= 0) return;
    _left -= Clock::step;
    if (_left < 0) end();
}

void ThrownBullet::collisionEnter(const Collision& c) {
    if (!_isFire || !decides()) return;
    touched(c.otherObject());
    if (_fragile) end();
}

void ThrownBullet::end() {
    if (_burst || _burstClip) announce(&ThrownBullet::Burst);
    HideGameObj();
    ended(object().position2());
}

void ThrownBullet::Burst() {
    the<Sounds>().play(_burstClip, object().position2());
    if (_burst) instantiate(_burst.get(), object().position());
}

void ThrownBullet::HideGameObj() {
    _isFire = false;
    announce(&ThrownBullet::Hide);
}

}  // namespace Game
