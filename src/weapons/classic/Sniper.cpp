#include "weapons/classic/Sniper.h"

#include "engine/physics/Brake.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<Sniper> registered("Sniper");
const OnlineWeapon<Sniper> online("NetworkSniper", {{"SetSkillActive", "RpcEnterSkill"},
                                                    {"SetReadyEffectActive", "RpcSkillReady"},
                                                    {"PlayShot", "RpcTakeBullet"},
                                                    {"SetSkillCD", "RpcExitSkill"}});
}  // namespace

void Sniper::describe(Fields& f) {
    OnlyStickWaits::describe(f);
    f("speed", speed)("_objSkillEffect", _objSkillEffect);
}

void Sniper::PlayShot(int kind) {
    ClassicGun::PlayShot(kind);
    if (kind == piercing) {
        showAnew(*_objSkillEffect, _objSkillEffect->position2());
        _dirPlayer->carry();  // the recoil does
    }
    _rigidbody->moveBy(object().right() * (speed * (kind == piercing ? 1 : 0.5f) * Clock::step));
}

void Sniper::step() {
    OnlyStickWaits::step();
    if (decides() && _dirPlayer) KeepShooting(_direction != Vec2() && !_isUsingSkill);
}

void Sniper::OnSkillStart() {
    _tempHp = _playerRoot->barre->Hp;
}

void Sniper::OnSkillStep() {
    if (_playerRoot->barre->Hp != _tempHp) return ExitSkill();
    hold(true);
}

void Sniper::ShootSkill() {
    Shoot(piercing, object().right());
    ExitSkill();
}

void Sniper::ExitSkill() {
    hold(false);
    EndSkill();
}

void Sniper::hold(bool still) {
    root(still);
    object().get<Brake>()->setEnabled(still);
}

void Sniper::GameEndResetWeapon() {
    if (decides() && _isUsingSkill) ExitSkill();
}
