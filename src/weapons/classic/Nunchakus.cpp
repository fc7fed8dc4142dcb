#include "weapons/classic/Nunchakus.h"

#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<Nunchakus> registered("Nunchakus");
const OnlineWeapon<Nunchakus> online("NetworkNunchakus", {{"SetSkillActive", "RpcSkillActive"},
                                                          {"SetReadyEffectActive", "RpcSkillReady"},
                                                          {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void Nunchakus::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_whip", _whip)("_whipSpeed", _whipSpeed);
    f("_objOtherNunchaku", _objOtherNunchaku)("_nomalSprites", _nomalSprites);
}

void Nunchakus::OnSkillStep() {
    const Vec2 out = (_objOtherNunchaku->position() - object().position2()).normalized();
    const Vec2 round = out.rotated(isLeft() ? 90 : -90);
    if (dot(_objOtherNunchaku->velocity(), round) < _whipSpeed) _objOtherNunchaku->addForce(round * _whip);
}

void Nunchakus::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _nomalSprites->setEnabled(!active);
}
