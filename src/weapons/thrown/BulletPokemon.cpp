#include "weapons/thrown/BulletPokemon.h"

#include "engine/draw/Camera.h"
#include "engine/time/Tween.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletPokemon> registered("BulletPokemon");
const Registered<BulletPsyduck> tortoise("BulletPsyduck");
const Registered<BulletSquirtle> elephant("BulletSquirtle");
const Registered<BulletWobbuffet> gnome("BulletWobbuffet");
const Registered<BulletMewtwo> vacuum("BulletMewtwo");
const Online<BulletPokemon> online("NetworkBulletPokemon");
const Online<BulletPsyduck> onlineTortoise("NetworkBulletPsyduck");
const Online<BulletSquirtle> onlineElephant("NetworkBulletSquirtle");
const Online<BulletWobbuffet> onlineGnome("NetworkBulletWobbuffet");
const Online<BulletMewtwo> onlineVacuum("NetworkBulletMewtwo");

constexpr float smallest = 0.1f;  // of its size: a collider can't be nothing
constexpr Box usualView{{-14, -5.5f}, {14, 11}};
}  // namespace

void BulletPokemon::describe(Fields& f) {
    f("_scaleTime", _scaleTime)("_look", _look)("_grows", _grows)("_rightWhenUpright", _rightWhenUpright);
    f("_comeEffect", _comeEffect)("_skillEffect", _skillEffect)("_leaveEffect", _leaveEffect.original);
    f("_onWeaponLayer", _onWeaponLayer);
    f.operation("OnInit", &BulletPokemon::SetLayers).operation("OnFire", &BulletPokemon::SetAppearance);
    f.operation("SetSkillActive", &BulletPokemon::SetSkillActive);
    f.operation("RpcHideGameobject", &BulletPokemon::Vanish).operation("ResetWeapon", &BulletPokemon::Hide);
}

void BulletPokemon::created() {
    _bodyType = body().type();
    if (_grows) _oldScale = _grows->localScale();
}

void BulletPokemon::OnInit(int layer) {
    announce(&BulletPokemon::SetLayers, layer);
}

// ---- the rules

void BulletPokemon::OnFire(const Release& release) {
    _isOut = true;
    _waitTime = release.waitTime - _scaleTime;
    _side = release.dir > 0 || (release.dir == 0 && _rightWhenUpright) ? 1.0f : -1.0f;
    announce(&BulletPokemon::SetAppearance, OnCome(release), _side);
}

Vec2 BulletPokemon::OnCome(const Release& release) {
    Wait(_scaleTime, [this] { Act(); });
    return release.positon;
}

void BulletPokemon::Wait(float seconds, Next next) {
    _curTime = seconds;
    _next = std::move(next);
}

void BulletPokemon::Travel(Vec2 to, float seconds, Next next, Ease ease) {
    Wait(seconds, std::move(next));
    _way = Way{{}, to, seconds, ease};
}

void BulletPokemon::ActFor(float seconds) {
    _isUpdate = true;
    Wait(seconds, [this] {
        _isUpdate = false;
        OnActed();
    });
    announce(&BulletPokemon::SetSkillActive, true);
}

void BulletPokemon::step() {
    if (!decides() || !_isOut) return;
    OnStep();
    if (!_next) return;
    if (_way) followWay();
    _curTime -= Clock::step;
    if (_curTime >= 0) return;
    if (std::exchange(_way, {})) {
        body().setVelocity({});
        body().setType(_bodyType);
    }
    std::exchange(_next, {})();
}

void BulletPokemon::followWay() {
    if (_curTime == _way->seconds) {
        _way->from = object().position2();
        body().setType(BodyType::kinematic);
    }
    const float left = std::max(0.0f, _curTime - Clock::step) / std::max(_way->seconds, Clock::step);
    const Vec2 next = _way->from + (_way->to - _way->from) * eased(_way->ease, 1 - left);
    body().setVelocity((next - object().position2()) / Clock::step);
}

void BulletPokemon::Leave() {
    end();
    announce(&BulletPokemon::Vanish);
}

void BulletPokemon::HideGameObj() {
    if (!_isOut) return;
    end();
    announce(&BulletPokemon::Hide);
}

void BulletPokemon::end() {
    _isOut = _isUpdate = false;
    _next = {};
    _way = {};
    OnGone();
}

Box BulletPokemon::View() {
    const Camera* camera = Camera::ofScene();
    if (!camera) return usualView;
    const Vec2 middle = camera->object().position2(), half = camera->framed().size() / 2;
    return {middle - half, middle + half};
}

// ---- what everybody sees

void BulletPokemon::SetLayers(int bulletLayer) {
    const int weaponLayer = NewWeaponManager::GetWeaponLayer(bulletLayer);
    if (weaponLayer == 0) return;  // nobody's bullets lie there
    object().setLayerBelow(bulletLayer);
    for (const Ref<Object>& part : _onWeaponLayer) part->setLayerBelow(weaponLayer);
}

void BulletPokemon::SetAppearance(Vec2 positon, float side) {
    _side = side > 0 ? 1.0f : -1.0f;
    object().setPosition(positon);
    _look->setLocalScale({_side, 1, 1});
    if (_comeEffect) _comeEffect->show();
    if (_skillEffect) _skillEffect->hide();
    object().show();
    body().setType(_bodyType);
    body().setVelocity({});
    object().get<SolidWhenFree>()->yield();
    if (!_grows) return;
    const Vec3 full = _grows == _look ? _look->localScale() : _oldScale;
    killTweens(*_grows);
    _grows->setLocalScale(full * smallest);
    scaleTo(*_grows, full, _scaleTime);
}

void BulletPokemon::SetSkillActive(bool active) {
    if (active) object().get<SolidWhenFree>()->yield();
    if (_comeEffect) _comeEffect->hide();
    if (_skillEffect) _skillEffect->show(active);
}

void BulletPokemon::GiveWay() {
    object().get<SolidWhenFree>()->keepYielding();
}

void BulletPokemon::Vanish() {
    _leaveEffect.showAt(object().position2(), object().localScale().y);
    Hide();
}

}  // namespace Game
