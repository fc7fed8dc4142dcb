#include "weapons/thrown/WeaponPokeBall.h"

#include "network/match/NetworkWeaponBase.h"

#include <numeric>

namespace Game {

namespace {
const Registered<WeaponPokeBall> pokeBall("WeaponPokeBall");
const Registered<UltraBall> ultraBall("UltraBall");
const Registered<MasterBall> masterBall("MasterBall");
const Twin::Names names{{"SetType", "RpcSetEffectActive"}, {"SetSkillCD", "SetUpdate"}};
const OnlineWeapon<WeaponPokeBall> onlinePokeBall("NetworkWeaponPokeBall", names);
const OnlineWeapon<UltraBall> onlineUltraBall("NetworkUltraBall", names);
const OnlineWeapon<MasterBall> onlineMasterBall("NetworkMasterBall", names);
}  // namespace

void WeaponPokeBall::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwForce", _throwForce)("_bulltPrefab", _bulltPrefab)("_objPokemons", _objPokemons);
    f("_chances", _chances)("_objEffects", _objEffects);
    f.operation("SetType", &WeaponPokeBall::SetType);
}

void WeaponPokeBall::ResetWeapon() {
    TimedSkill::ResetWeapon();
    _bulletPool.hide();
    for (BulletPool<BulletPokemon>& creatures : _pokemonPool) creatures.hide();
}

void WeaponPokeBall::DestroyWeapon() {
    _bulletPool.destroy();
    for (BulletPool<BulletPokemon>& creatures : _pokemonPool) creatures.destroy();
    TimedSkill::DestroyWeapon();
}

// ---- the rules

void WeaponPokeBall::OnSkillReady() {
    TimedSkill::OnSkillReady();
    announce(&WeaponPokeBall::SetType, drawn(draw()));
}

int WeaponPokeBall::draw() const {
    int drawn = the<Random>().range(0, std::accumulate(_chances.begin(), _chances.end(), 0));
    int type = 0;
    while (drawn >= _chances.at(static_cast<size_t>(type))) drawn -= _chances[static_cast<size_t>(type++)];
    return type;
}

void WeaponPokeBall::OnSkillStart() {
    _throwDirection = _fireDir.normalized();
    if (BulletPokeBall* box = _bulletPool.TryGetBulletByPool(*this, _bulltPrefab.get()))
        box->OnFire(object().position2(), _throwDirection * _throwForce, *this);
}

void WeaponPokeBall::Release(Vec2 positon) {
    _pokemonPool.resize(_objPokemons.size());
    BulletPokemon* creature = _pokemonPool.at(_type).TryGetBulletByPool(*this, _objPokemons[_type].get());
    if (creature) creature->OnFire(positon, _throwDirection.x);
    EndSkill();
}

// It fell where nothing is.
void WeaponPokeBall::OnSkillTimeOver() {
    _bulletPool.hide();
    EndSkill();
}

// ---- what everybody sees

void WeaponPokeBall::SetType(int type) {
    if (type < 0 || type >= std::ssize(_objEffects)) return;
    _type = static_cast<size_t>(type);
    _objEffects.at(_type)->show();  // the others were hidden when it was used
}

void WeaponPokeBall::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _turned->show(!active);
}

void WeaponPokeBall::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    for (const Ref<Object>& sign : _objEffects) sign->hide();
}

}  // namespace Game
