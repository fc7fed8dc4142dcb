#include "weapons/thrown/BulletPokemon.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletPokemon> registered("BulletPokemon");
const Online<BulletPokemon> online("NetworkBulletPokemon");
constexpr float shrinkTime = 0.15f;  // seconds
constexpr Box usualView{{-14, -5.5f}, {14, 9.5f}};
}  // namespace

void BulletPokemon::describe(Fields& f) {
    f("_waitTime", _waitTime)("_scaleTime", _scaleTime)("_look", _look);
    f("_comeEffect", _comeEffect)("_skillEffect", _skillEffect);
    f.operation("OnInit", &BulletPokemon::Lie).operation("OnFire", &BulletPokemon::SetAppearance);
    f.operation("SetSkillActive", &BulletPokemon::SetSkillActive);
    f.operation("RpcHideGameobject", &BulletPokemon::Hide);
}

void BulletPokemon::OnInit(int layer) {
    announce(&BulletPokemon::Lie, NewWeaponManager::GetBulletLayer(layer));
}

// ---- the rules

void BulletPokemon::OnFire(Vec2 positon, float dir) {
    _side = dir > 0 ? 1.0f : -1.0f;
    Begin(Phase::coming, _scaleTime);
    announce(&BulletPokemon::SetAppearance, OnCome(positon), _side);
}

Vec2 BulletPokemon::OnCome(Vec2 positon) {
    Travel(positon, _scaleTime);
    return positon;
}

void BulletPokemon::Begin(Phase phase, float seconds) {
    _phase = phase;
    _curTime = seconds;
    _travels = false;
}

void BulletPokemon::Travel(Vec2 to, float seconds) {
    _curTime = seconds;
    _travels = true;
    _goal = to;
}

void BulletPokemon::Leave(float seconds) {
    Begin(Phase::leaving, seconds);
}

void BulletPokemon::step() {
    if (!decides() || _phase == Phase::idle) return;
    if (_travels) body().setVelocity((_goal - object().position2()) / std::max(_curTime, Clock::step));
    OnStep();
    _curTime -= Clock::step;
    if (_curTime >= 0) return;
    if (_travels) body().setVelocity({});
    if (_phase == Phase::leaving) return HideGameObj();
    if (_phase == Phase::acting) return OnActed();
    Begin(Phase::acting, _waitTime);
    announce(&BulletPokemon::SetSkillActive, true);
}

void BulletPokemon::HideGameObj() {
    _phase = Phase::idle;
    announce(&BulletPokemon::Hide);
}

Box BulletPokemon::View() {
    const Camera* camera = Camera::ofScene();
    if (!camera) return usualView;
    const Vec2 middle = camera->object().position2(), half = camera->framed().size() / 2;
    return {middle - half, middle + half};
}

// ---- what everybody sees

void BulletPokemon::SetAppearance(Vec2 positon, float side) {
    _side = side;
    killTweens(*_look);
    object().setPosition(positon);
    SetSolid(false);
    if (_comeEffect) _comeEffect->show();
    if (_skillEffect) _skillEffect->hide();
    _look->setLocalScale({});
    object().show();
    scaleTo(*_look, Vec3(side, 1, 1), _scaleTime);
}

void BulletPokemon::SetSkillActive(bool active) {
    SetSolid(active);
    if (active) object().get<SolidWhenFree>()->yield();
    if (_comeEffect) _comeEffect->hide();
    if (_skillEffect) _skillEffect->show(active);
}

void BulletPokemon::SetSolid(bool solid) {
    for (Collider* own : object().all<Collider>()) own->setEnabled(solid);
}

void BulletPokemon::Hide() {
    if (!object().ownFlag()) return;
    SetSolid(false);
    killTweens(*_look);
    scaleTo(*_look, Vec3(), shrinkTime).onDone([this] { object().hide(); });
}

}  // namespace Game
