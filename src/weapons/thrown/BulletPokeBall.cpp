#include "weapons/thrown/BulletPokeBall.h"

#include "match/weapons/NewWeaponManager.h"
#include "network/match/Twin.h"
#include "weapons/thrown/WeaponPokeBall.h"

namespace Game {

namespace {
const Registered<BulletPokeBall> registered("BulletPokeBall");
const Online<BulletPokeBall> online("NetworkBulletPokeBall",
                                    {{"Fly", "RpcOnFire"}, {"Hide", "RpcHideGameObject"}});
}  // namespace

void BulletPokeBall::describe(Fields& f) {
    f("_spin", _spin)("_openTime", _openTime)("_picture", _picture)("_openEffect", _openEffect);
    f.operation("OnInit", &BulletPokeBall::Lie).operation("Fly", &BulletPokeBall::Fly);
    f.operation("Open", &BulletPokeBall::Open).operation("Hide", &BulletPokeBall::Hide);
}

void BulletPokeBall::OnInit(int layer) {
    announce(&BulletPokeBall::Lie, NewWeaponManager::GetBulletLayer(layer));
}

void BulletPokeBall::OnFire(Vec2 position, Vec2 force, WeaponPokeBall& pokeBall) {
    _pokeBall = &pokeBall;
    _isCollider = false;
    announce(&BulletPokeBall::Fly, position, force);
}

void BulletPokeBall::collisionEnter(const Collision&) {
    if (!decides() || _isCollider) return;
    _isCollider = true;
    _pokeBall->Release(object().position2());
    announce(&BulletPokeBall::Open);
}

void BulletPokeBall::Fly(Vec2 position, Vec2 force) {
    cancelCalls("Hide");
    object().setPosition(position);
    _openEffect->hide();
    _picture->show();
    object().show();
    Body& body = *object().get<Body>();
    body.setSimulated(true);
    body.setVelocity({});
    body.addImpulse(force);
    body.setAngularVelocity(force.x > 0 ? -_spin : _spin);
}

void BulletPokeBall::Open() {
    object().get<Body>()->setSimulated(false);
    object().setRotation({});
    _picture->hide();
    _openEffect->show();
    callLater("Hide", _openTime);
}

}  // namespace Game
