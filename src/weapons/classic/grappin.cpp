#include "weapons/classic/grappin.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/classic/GrappinArrow.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<grappin> registered("grappin");
const OnlineWeapon<grappin> online("NetworkGrappin", {{"SetSkillActive", "RpcSkillActive"}});
}  // namespace

void grappin::describe(Fields& f) {
    OnlyStickWaits::describe(f);
    f("_spriteGrappin", _spriteGrappin)("_whole", _whole)("_bare", _bare);
}

void grappin::pull() {
    Body* hooked = hook().get<GrappinArrow>()->movePlayer.get();
    if (!hooked) return HookWeapon::pull();
    if (!hooked->object().isShown()) return comeBack();  // he has fallen
    Game::drive(*hooked, (object().position2() - hook().position2()).normalized() * pullSpeed());
    hook().setPosition(hooked->position());
}

void grappin::SetSkillActive(bool active) {
    HookWeapon::SetSkillActive(active);
    _spriteGrappin->picture = active ? _bare : _whole;
}
