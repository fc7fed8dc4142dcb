#include "weapons/classic/grappin.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<grappin> registered("grappin");
const OnlineWeapon<grappin> online("NetworkGrappin", {{"SetSkillActive", "RpcSkillActive"}});
}  // namespace

void grappin::describe(Fields& f) {
    HookWeapon::describe(f);
    f("_damage", _damage)("_spriteGrappin", _spriteGrappin)("_whole", _whole)("_bare", _bare);
}

void grappin::OnSkillStart() {
    movePlayer = nullptr;
    HookWeapon::OnSkillStart();
}

void grappin::OnHooked(PlayerRoot& fighter, Object& part) {
    Game::hurtFighter(part, _damage);
    hold();
    hook().get<Body>()->setConstraints(Freeze::none);  // it goes where he goes
    movePlayer = &fighter;
    _part = &part;
}

void grappin::OnSkillStep() {
    if (!movePlayer) return HookWeapon::OnSkillStep();
    hook().setPosition(_part->position2());
    if (toHook().length() < _near) EndSkill();
    else Game::haul(*movePlayer, toHook().normalized() * -_pullSpeed, _pullForce);
}

void grappin::SetSkillActive(bool active) {
    HookWeapon::SetSkillActive(active);
    _spriteGrappin->picture = active ? _bare : _whole;
}
