#include "weapons/thrown/BulletPokeBall.h"

#include "match/weapons/NewWeaponManager.h"
#include "network/match/Twin.h"
#include "weapons/parts/showOnly.h"
#include "weapons/thrown/BulletUltra.h"
#include "weapons/thrown/CreatureBox.h"

namespace Game {

namespace {
const Registered<BulletPokeBall> box("BulletPokeBall");
const Registered<BulletUltraBall> tin("BulletUltraBall");
const Registered<BulletMasterBall> globe("BulletMasterBall");
const Twin::Names names{{"Fly", "RpcOnFire"},
                        {"SetBallImg", "RpcSetBallImg"},
                        {"Open", "RpcHideGameObject"},
                        {"Hide", "ResetWeapon"}};
const Online<BulletPokeBall> onlineBox("NetworkBulletPokeBall", names);
const Online<BulletUltraBall> onlineTin("NetworkBulletUltraBall", names);
const Online<BulletMasterBall> onlineGlobe("NetworkBulletMasterBall", names);
constexpr float longestFlight = 5;  // seconds
}  // namespace

void BulletPokeBall::describe(Fields& f) {
    f("_spin", _spin)("_picture", _picture)("_openEffect", _openEffect.original);
    f("_objPokemons", _objPokemons)("_objEffects", _objEffects)("_objBallImg", _objBallImg);
    f.operation("OnInit", &BulletPokeBall::Lie).operation("Fly", &BulletPokeBall::Fly);
    f.operation("SetBallImg", &BulletPokeBall::SetBallImg);
    f.operation("Open", &BulletPokeBall::Open).operation("Hide", &BulletPokeBall::Hide);
}

void BulletPokeBall::OnInit(int layer) {
    announce(&BulletPokeBall::Lie, layer);
}

void BulletPokeBall::destroyed() {
    for (auto& [type, creatures] : _pokemonPool) creatures.destroy();
    _openEffect.destroy();
}

// ---- the rules

void BulletPokeBall::OnFire(const Throw& thrown, CreatureBox& pokeBall) {
    _thrown = thrown;
    _pokeBall = &pokeBall;
    _isCollider = false;
    _left = longestFlight;
    announce(&BulletPokeBall::SetBallImg, thrown.picture);
    announce(&BulletPokeBall::Fly, thrown.type, thrown.position);
}

void BulletPokeBall::collisionEnter(const Collision&) {
    if (decides()) Release();
}

// Without gravity one thrown upwards may never touch anything.
void BulletPokeBall::step() {
    if (decides() && !_isCollider && (_left -= Clock::step) < 0) Release();
}

void BulletPokeBall::Release() {
    if (std::exchange(_isCollider, true)) return;
    const Object* made = _objPokemons.at(static_cast<size_t>(_thrown.type)).get();
    BulletPokemon* creature = _pokemonPool[_thrown.type].TryGetBulletByPool(*this, made);
    if (!creature) return;
    _thrown.release.positon = object().position2();
    creature->OnFire(_thrown.release);
    _pokeBall->SetUpdate();
    announce(&BulletPokeBall::Open);
    OnRelease(*creature);
}

void BulletUltraBall::OnRelease(BulletPokemon& creature) {
    dynamic_cast<BulletUltra&>(creature)._finish = [this] { announce(&BulletUltraBall::Hide); };
}

void BulletPokeBall::HideGameObj() {
    _isCollider = true;
    for (auto& [type, creatures] : _pokemonPool) creatures.hide();
    if (object().ownFlag()) announce(&BulletPokeBall::Hide);
}

// ---- what everybody sees

void BulletPokeBall::Lie(int layer) {
    if (const int bullets = NewWeaponManager::GetBulletLayer(layer)) object().setLayerBelow(bullets);
}

void BulletPokeBall::SetBallImg(int index) {
    showOneIfThere(_objBallImg, index);
}

// Only where the match is decided is there a force; the others follow.
void BulletPokeBall::Fly(int type, Vec2 position) {
    showOnly(_objEffects, type);
    object().setPosition(position);
    _picture->show();
    object().show();
    Body& body = *object().get<Body>();
    body.setType(BodyType::dynamic);
    body.setVelocity({});
    body.addImpulse(_thrown.force);
    body.setAngularVelocity(_spin);
}

void BulletPokeBall::Open() {
    object().get<Body>()->setType(BodyType::fixed);
    _picture->hide();
    _openEffect.showAt(object().position2());
}

}  // namespace Game
